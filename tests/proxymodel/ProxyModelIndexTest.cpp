#include "engine/base/EnumNames.h"
#include "protocol/models/All.h"
#include "proxymodel/Mirror.h"
#include "proxymodel/ProxyModelHandler.h"

#include <gtest/gtest.h>

#include "varno_pb.pb.h"

namespace {

using namespace varno;
using Names = std::vector<std::string>;

// The compiler spells the name of a field in an object that it knows.
template<class Record> Record sample;
template<auto* field> std::string NameOf() {
    const std::string_view spelled = __PRETTY_FUNCTION__;
    const size_t begin = spelled.rfind('.') + 1;
    return std::string(spelled.substr(begin, spelled.size() - 1 - begin));
}

// The names of all fields, each collection or record followed by what is in it.
template<class Record> Names NamesIn(const std::string& holder);
template<class Field> Names NamesWithin(const Field&, const std::string&) { return {}; }
template<class Record> Names NamesWithin(const Elements<Record>&, const std::string& name) {
    return NamesIn<Record>(name);
}
template<class Record> Names NamesWithin(const Shared<Record>&, const std::string& name) {
    return NamesIn<Record>(name);
}
template<class Record> Names NamesIn(const std::string& holder) {
    Names names;
    auto add = [&]<auto * field> {
        const std::string name = holder + "_" + NameOf<field>();
        names.push_back(name);
        for (const std::string& within : NamesWithin(*field, name)) names.push_back(within);
    };
    [&]<size_t... place>(std::index_sequence<place...>) {
        (add.template operator()<&boost::pfr::get<place>(sample<Record>)>(), ...);
    }(std::make_index_sequence<boost::pfr::tuple_size_v<Record>>());
    return names;
}

template<class Model, class Id> void ExpectIdsLikeFields() {
    constexpr int32_t first = Model::cacheId, end = first + 160;
    const std::string model(engine::EnumName<first, end>(Id(first)));
    EXPECT_TRUE(TypeName(typeid(Model)).ends_with("::" + model)) << first;
    Names names = NamesIn<Model>(model);
    names.push_back(""); // the ids end there too
    for (size_t i = 0; i < names.size(); ++i) {
        const int32_t id = first + 1 + static_cast<int32_t>(i);
        EXPECT_EQ((engine::EnumName<first, end>(Id(id))), names[i]) << id;
    }
}

// A field that is added to one and not to the other would shift all that follow.
TEST(ProxyModelIndex, HasTheFieldsOfTheModelsInTheirOrder) {
    []<class... Model>(std::type_identity<std::tuple<Shared<Model>...>>) {
        (ExpectIdsLikeFields<Model, ProxyModelIndex::Id>(), ...);
    }(std::type_identity<GameModels>());
    ExpectIdsLikeFields<duskmoray::GameSystemPM, duskmoray::ProxyModelIndex::Id>();
}

} // namespace
