#pragma once

#include "ui/ListItem.h"

#include <vector>

namespace varno {

// An element of a list model, found by its id: as a rule the rid of the static-data row that it shows.
class TemplateForCell : public ListRecord {
public:
    int32_t GetUniqueID() const { return uniqueID; }
    void SetUniqueID(int32_t to) { uniqueID = to; }

private:
    int32_t uniqueID = 0;
};

// What a model shares with the grids that show it, and sends over the event bus.
template<class T> using ElementList = Shared<std::vector<Shared<T>>>;

} // namespace varno
