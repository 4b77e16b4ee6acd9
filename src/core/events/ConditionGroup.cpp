/*
 * Keeps a yes or no up to date by evaluating a small expression stored as a flat list of nodes.
 * Handles name nodes by index, and the operators append new nodes that point back at their
 * operands. Setting an input marks it as changed and runs the check at once, which carries the
 * change forward to the root and tells the listener only if the root's value differs from the last
 * one told.
 */
#include "core/events/ConditionGroup.h"

#include "engine/base/Faults.h"

namespace varno {

ConditionGroup& Condition::Group() const {
    if (!group) ThrowNullAccess(typeid(Condition));
    return *group;
}

bool Condition::Value() const { return Group().nodes.at(index).result; }

void Condition::SetValue(bool value) {
    ConditionGroup::Node& node = Group().nodes.at(index);
    if (node.result == value) return;
    node.result = value;
    node.changed = true;
    Group().Check();
}

Condition Condition::operator&(Condition other) const {
    return Group().Combine(ConditionGroup::Kind::And, *this, other);
}

Condition Condition::operator|(Condition other) const {
    return Group().Combine(ConditionGroup::Kind::Or, *this, other);
}

Condition Condition::operator!() const { return Group().Combine(ConditionGroup::Kind::Not, *this, *this); }

void ConditionGroup::Resize(size_t count) {
    nodes.assign(count, {});
    inputs = count;
    root.reset();
    result = false;
    OnValueChanged = {};
}

Condition ConditionGroup::Item(size_t index) {
    // Checked against `inputs`, not the size of `nodes`, which grows with each combination.
    if (index >= inputs) return {};
    return {this, index};
}

Condition ConditionGroup::Combine(Kind kind, Condition first, Condition second) {
    if (first.group != second.group) throw GameError("conditions of two groups can't be combined");
    if (first.index < nodes.size() && second.index < nodes.size()) {
        nodes.push_back({.kind = kind, .first = first.index, .second = second.index});
    } else {
        // A handle from before a Resize, which names this very node or a later one. What is made of it stays false.
        Faults::Report("Error : Condition is Duplicated!!!!");
        // A default node is of kind Input, so Check passes over it.
        nodes.emplace_back();
    }
    return {this, nodes.size() - 1};
}

void ConditionGroup::SetRoot(Condition condition) {
    if (condition.IsNone()) return;
    if (condition.group != this) throw GameError("the root belongs to another group");
    if (condition.index >= nodes.size()) ThrowBadIndex(condition.index, nodes.size());
    root = condition.index;
}

void ConditionGroup::Check() {
    // Without a root the marks stay set, so a value set before SetRoot still counts in the next
    // Check after it.
    if (!root) return;
    // One pass in order is enough, because operands stand before what is made of them. With inputs
    // 0 and 1 and node 2 as their Or, setting input 0 marks node 2 and makes it true in the same
    // pass.
    for (Node& node : nodes) {
        if (node.kind == Kind::Input) continue;
        const Node &first = nodes[node.first], &second = nodes[node.second];
        if (!first.changed && !second.changed) continue;
        node.changed = true;
        node.result = node.kind == Kind::And  ? first.result && second.result
                      : node.kind == Kind::Or ? first.result || second.result
                                              : !first.result;
    }
    const Node top = nodes[*root];
    if (!top.changed) return;
    for (Node& node : nodes) node.changed = false;
    if (top.result == result) return;
    // Stored before the call, so that a listener that sets another input is compared with the new
    // value.
    result = top.result;
    // The owner may give this group back in answer.
    const Callback<bool> tell = OnValueChanged;
    tell(top.result);
}

} // namespace varno
