#include "ui/list/SelectableList.h"
#include "ui/list/SimpleStack.h"
#include "ui/list/TemplateModel.h"

#include <gmock/gmock.h>

using namespace varno;
using testing::ElementsAre;
using testing::Pair;

namespace {

struct Mail final : TemplateForCell {
    explicit Mail(int32_t id, int32_t age = 0) : age(age) { SetUniqueID(id); }
    int32_t age;
};

class MailModel final : public TemplateForContainer<MailModel, Mail> {
public:
    void InitContainer() override {
        elementList = MakeShared<std::vector<Shared<Mail>>>();
        TemplateForContainer::InitContainer();
    }
    void SetSelectedElement(const Shared<Mail>& element) override {
        TemplateForContainer::SetSelectedElement(element);
        ++selections;
    }
    int32_t GetComparer(const Mail& t1, const Mail& t2) const override { return t1.age - t2.age; }

    int32_t selections = 0;
};

std::vector<int32_t> Ids(const MailModel& model) {
    std::vector<int32_t> ids;
    for (const Shared<Mail>& mail : *model.GetAllElement()) ids.push_back(mail->GetUniqueID());
    return ids;
}

TEST(ListModelTest, TheSelectionSurvivesARefillByItsId) {
    MailModel& model = MailModel::GetInstance();
    EXPECT_EQ(model.GetAllElementCount(), 0);
    EXPECT_FALSE(model.GetLastElement());
    model.InitContainer();
    model.InitSelectedElement();
    EXPECT_FALSE(model.GetSelectedElement());

    const auto fill = [&](std::initializer_list<int32_t> ids) {
        model.ClearAllElement();
        for (const int32_t id : ids) model.AddElement(MakeShared<Mail>(id));
        model.InitSelectedElement();
    };
    fill({1, 2, 3});
    EXPECT_EQ(model.GetSelectedElement(), model.GetElementByRid(1));
    model.SetSelectedElement(model.GetElementByRid(3));
    fill({3, 4});
    EXPECT_EQ(model.GetSelectedElement(), model.GetElementByRid(3)) << "the new one";
    EXPECT_EQ(model.selections, 3);
    fill({4});
    EXPECT_FALSE(model.HasSelectedElement());
    EXPECT_TRUE(model.IsSelectedElement(Mail(3)));

    model.ClearConitainer();
    EXPECT_EQ(MailModel::GetInstance().selections, 0) << "a fresh model";
}

TEST(ListModelTest, ElementsAreFoundSortedAndDeleted) {
    MailModel model;
    model.InitContainer();
    for (const auto& [id, age] : {std::pair(1, 5), {2, 3}, {3, 5}, {4, 3}}) model.AddElement(MakeShared<Mail>(id, age));
    model.SortContainer();
    EXPECT_THAT(Ids(model), ElementsAre(2, 4, 1, 3));
    EXPECT_EQ(model.GetIndexOfElement(model.GetElementByRid(1)), 2);
    EXPECT_EQ(model.GetIndexOfElement(MakeShared<Mail>(9)), 0);
    EXPECT_EQ(model.GetIndexOfElement(nullptr), 0);
    model.DeleteElement(model.GetAllElement()->front());
    model.DeleteElement(MakeShared<Mail>(4)); // another one with that id
    EXPECT_THAT(Ids(model), ElementsAre(4, 1, 3));
}

TEST(SelectableListTest, ListenersHearOfTheIndexFirst) {
    struct Listener : Trackable {
        std::vector<std::pair<std::string, std::string>> changes;
    } listener;
    using Item = Shared<const std::string>;
    const auto a = MakeShared<const std::string>("a"), b = MakeShared<const std::string>("b"),
               c = MakeShared<const std::string>("c");
    SelectableList<Item> items;
    items.AddIndexChangeListener({&listener, [&](int32_t from, int32_t to) {
                                      listener.changes.emplace_back(std::to_string(from), std::to_string(to));
                                  }});
    items.AddItemChangeListener({&listener, [&](const Item& from, const Item& to) {
                                     listener.changes.emplace_back(from ? *from : "", to ? *to : "");
                                 }});
    const auto changes = [&] { return std::exchange(listener.changes, {}); };

    for (const Item& item : {b, c}) items.Add(item);
    items.Insert(0, a);
    items.Select([&](const Item& item) { return item == c; });
    EXPECT_THAT(changes(), ElementsAre(Pair("-1", "2"), Pair("", "c")));
    items.Remove(items.SelectedItem());
    EXPECT_THAT(changes(), ElementsAre(Pair("2", "1"), Pair("c", "b")));
    EXPECT_THAT(std::vector(items.begin(), items.end()), ElementsAre(a, b));
    items.Set(0, c);
    items.Set(1, a);
    EXPECT_THAT(changes(), ElementsAre(Pair("b", "a")));
    items.Select(0);
    items.Remove(c);
    items.Clear();
    EXPECT_THAT(changes(), ElementsAre(Pair("1", "0"), Pair("a", "c"), Pair("0", "-1"), Pair("c", "")));
    EXPECT_FALSE(items.Get(0));
}

TEST(SimpleStackTest, AnObjectMayLieThereOnlyOnce) {
    const auto a = MakeShared<int32_t>(1), b = MakeShared<int32_t>(2);
    for (const bool isUnique : {true, false}) {
        SimpleStack<Shared<int32_t>> stack(isUnique);
        for (const auto& object : {a, b, a}) stack.Push(object);
        EXPECT_EQ(stack.Count(), isUnique ? 2 : 3);
        EXPECT_EQ(stack.Pop(), a);
        EXPECT_EQ(stack.Pop(), b);
        stack.Pop();
        EXPECT_FALSE(stack.Pop());
    }
}

} // namespace
