#pragma once

// Shows which part of something long is to be seen, and lets the player move it.

#include "engine/ui/control/HandleControl.h"

namespace engine {

class Scrollbar final : public HandleControl {
public:
    // From 0 to 1, whoever moves it.
    float Value() const { return value; }
    void SetValue(float to);
    Delegate<float> changed;

    // How much of the whole is seen at once, from 0 to 1: as long is the handle.
    float Size() const { return size; }
    void SetSize(float to);

    std::string Look() const override;

    static void Describe(Fields<Scrollbar>& fields);

protected:
    float Way() const override { return value; }
    void SetWay(float to) override { SetValue(to); }
    float Covered() const override { return size; }

private:
    float value = 0;
    float size = 0.2f;
};

} // namespace engine
