/*
 * Checks a container of elements that are known by id: what stays selected when it is refilled,
 * and how it finds, sorts and deletes. MailModel gives the container its list and its order, and
 * counts the selections that pass through it. InitContainer comes before elements are added, and
 * the first test works on the shared instance, so it clears that at its end.
 */
#include "ui/list/TemplateModel.h"

#include <gmock/gmock.h>

using namespace varno;
using testing::ElementsAre;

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
    // One for the first mail chosen by default, one for the explicit choice of 3, one for finding
    // 3 again after the refill.
    EXPECT_EQ(model.selections, 3);
    fill({4});
    EXPECT_FALSE(model.HasSelectedElement());
    // The id 3 stays remembered although no element has it now.
    EXPECT_TRUE(model.IsSelectedElement(Mail(3)));

    model.ClearConitainer();
    EXPECT_EQ(MailModel::GetInstance().selections, 0) << "a fresh model";
}

TEST(ListModelTest, ElementsAreFoundSortedAndDeleted) {
    MailModel model;
    model.InitContainer();
    for (const auto& [id, age] : {std::pair(1, 5), {2, 3}, {3, 5}, {4, 3}}) model.AddElement(MakeShared<Mail>(id, age));
    model.SortContainer();
    // By age this is 3, 3, 5, 5; mails of the same age keep the order in which they were added.
    EXPECT_THAT(Ids(model), ElementsAre(2, 4, 1, 3));
    EXPECT_EQ(model.GetIndexOfElement(model.GetElementByRid(1)), 2);
    // What is not in the list gets 0, the same index as the first element, so the result alone
    // doesn't tell them apart.
    EXPECT_EQ(model.GetIndexOfElement(MakeShared<Mail>(9)), 0);
    EXPECT_EQ(model.GetIndexOfElement(nullptr), 0);
    model.DeleteElement(model.GetAllElement()->front());
    model.DeleteElement(MakeShared<Mail>(4)); // another one with that id
    EXPECT_THAT(Ids(model), ElementsAre(4, 1, 3));
}

} // namespace
