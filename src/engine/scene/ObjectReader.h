#pragma once

// Builds objects out of a content file. An object is written like this, and everything may be left out:
//
//     use: Units/Crate            # a copy of another template to begin with, which all else here changes
//     name: Lid
//     layer: Vehicle              # by the names in content/layers.yaml
//     tag: Loot
//     active: false
//     position: [0, 1.5, 0]
//     rotation: [0, 90, 0]
//     scale: [1, 1, 2]
//     components:
//       - RigidBody
//       - Spinner: { axis: [0, 1, 0], stoppedBy: Lock }
//     children:
//       - name: Lock
//
// A component that the used template has already is changed, not added once more; so is a child of the same name.
// Fields.h says how references to other objects of the file are written. The fields of some components may stand with
// the object itself: `size: [40, 20]` gives it a Rectangle of that size.

#include "engine/object/Objects.h"

namespace engine {

struct DeleteLoose {
    void operator()(GameObject* object) const { Objects::DeleteLoose(*object); }
};
// An object that nobody has placed yet.
using LooseObject = std::unique_ptr<GameObject, DeleteLoose>;

// Lets objects say the fields of a component themselves, for components that many of them have. Stands beside the
// DESCRIBE of that component:
//
//     static const ShortForm shortForm(classRectangle);
struct ShortForm {
    explicit ShortForm(const Class& component);
};

// A template, which is called `name` unless something else is written.
LooseObject ReadObject(const Value& written, std::string name);
// What stands at the top of a scene.
std::vector<LooseObject> ReadObjects(const Value& written);
// Both throw a ContentError.

} // namespace engine
