/*
 * Looks a text up by the number of its enumerator, once the static data is initialized.
 */
#include "practice/Words.h"

#include "data/StaticDataManager.h"

namespace practice {

std::string Worded(Words words) {
    const varno::StaticDataManager& data = varno::StaticDataManager::instance();
    return data.IsInitialized() ? std::string(data.GetLocalizationText(static_cast<int32_t>(words))) : "";
}

} // namespace practice
