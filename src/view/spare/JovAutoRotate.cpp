/*
 * Scales the turn by frame time: 10 degrees a second over 0.02 seconds gives 0.2.
 */
#include "view/spare/JovAutoRotate.h"

#include "engine/object/GameObject.h"
#include "engine/time/Time.h"

namespace varno {

DESCRIBE(JovAutoRotate, Component) { fields("angularVelocity", &JovAutoRotate::angularVelocity); }

void JovAutoRotate::OnFrame() { Object().Turn(Up * angularVelocity * Time::Delta(), false); }

} // namespace varno
