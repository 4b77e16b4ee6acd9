#pragma once

// A yes or no that follows from several others: are the battle's controls shown, may the player fire?
//
//     group = SmartReferencePool::Fetch<ConditionGroup>();
//     group->Resize(3);
//     group->OnValueChanged = {this, &BattlePanel::OnActiveChanged};
//     group->SetRoot((group->Item(0) | group->Item(1)) & !group->Item(2));
//     group->Item(0).SetValue(true); // by now OnActiveChanged(true) has been called

#include "core/pool/SmartReferencePool.h"

#include <optional>

namespace varno {

class ConditionGroup;

// One of a group's inputs, or what the operators made of them. A handle, good until the group is resized or given back.
class Condition {
public:
    // None. It is no root, and to read, set or combine it is an error.
    Condition() = default;
    bool IsNone() const { return !group; }

    bool Value() const;
    // Of an input.
    void SetValue(bool value);

    Condition operator&(Condition other) const;
    Condition operator|(Condition other) const;
    Condition operator!() const;

private:
    friend class ConditionGroup;
    Condition(ConditionGroup* group, size_t index) : group(group), index(index) {}
    ConditionGroup& Group() const;

    ConditionGroup* group = nullptr;
    size_t index = 0;
};

class ConditionGroup final : public AbstractSmartObj {
public:
    // That many inputs, all false. What was there before is gone.
    void Resize(size_t count);
    // None outside the inputs.
    Condition Item(size_t index);

    // None leaves the root as it is.
    void SetRoot(Condition condition);
    // A condition stays false until an input below it has changed, even if it is the opposite of a false one.
    void Check();

    // Called whenever the root has become true or false.
    Callback<bool> OnValueChanged;

    void OnRelease() override { Resize(0); }

private:
    friend class Condition;
    enum class Kind : uint8_t { Input, And, Or, Not };
    struct Node {
        Kind kind = Kind::Input;
        // What it is made of. Both stand before it.
        size_t first = 0, second = 0;
        bool result = false;
        bool changed = false;
    };
    Condition Combine(Kind kind, Condition first, Condition second);

    std::vector<Node> nodes; // the inputs first
    size_t inputs = 0;
    std::optional<size_t> root;
    bool result = false;
};

} // namespace varno
