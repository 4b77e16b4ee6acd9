#pragma once

// The game's questions to the player, in one window for all of them. The newest is shown; answering it brings back the
// one before.
//
//     MessageBox::Show(MessageBox::notice, 19310, EMsgBtnType::Yes, {this, &TeamPanel::Leave}, EMsgBtnType::No, {});

#include "core/pool/SmartReferencePool.h"
#include "core/text/FormatText.h"
#include "ui/UIBase.h"

namespace varno {

class LocalizationText;
class MessageButtonGroup;

enum class EMsgBtnType { Yes, No, Confirm, Cancel, Count };

// A question with its one to three buttons.
struct MessageBoxContext final : AbstractSmartObj {
    int32_t uid = 0;
    int32_t titleId = 0;
    int32_t contentId = 0;
    // Fill the places in the content, when there are any.
    std::vector<TextValue> prms;
    std::vector<Callback<>> btnCallbackList;
    std::vector<EMsgBtnType> btnTypeList;

    void OnRelease() override;
};

class MessageBox final : public SingleWindow<MessageBox> {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Common/Prefabs/MessageBox";
    enum class EWidget { TitleText, ContentText, ButtonGroup };

    // The title of most questions.
    static constexpr int32_t notice = 19059;
    // Under that title, with a button to confirm that it was read.
    static int32_t Tell(int32_t contentId, TextValues prms = {}) {
        return Show(notice, contentId, EMsgBtnType::Confirm, {}, prms);
    }

    // Returns the number of the question, or 0 when the box can't be made. A button without a callback only answers.
    // What leaves a choice goes away with the screen that asked; a notice stays until it is read.
    static int32_t Show(int32_t titleId, int32_t contentId, EMsgBtnType btnType1, const Callback<>& cb1,
                        TextValues prms = {});
    static int32_t Show(int32_t titleId, int32_t contentId, EMsgBtnType btnType1, const Callback<>& cb1,
                        EMsgBtnType btnType2, const Callback<>& cb2, TextValues prms = {});
    static int32_t Show(int32_t titleId, int32_t contentId, EMsgBtnType btnType1, const Callback<>& cb1,
                        EMsgBtnType btnType2, const Callback<>& cb2, EMsgBtnType btnType3, const Callback<>& cb3,
                        TextValues prms = {});

    // Forgets all questions. The box stays as it is until it is touched.
    static void ClearStack();
    // Takes the box away too.
    static void ForceHide();

    void OnFrame() override;

protected:
    bool Init() override;
    void RegisterListener() override;

private:
    struct Button {
        EMsgBtnType type;
        const Callback<>& clicked;
    };
    static int32_t Show(int32_t titleId, int32_t contentId, std::initializer_list<Button> buttons, TextValues prms);

    void OnOpenMsgBox(const MessageBoxContext& context);
    void OnMsgBtnClicked(int32_t index);
    void ShowLast();

    Ref<LocalizationText> titleText;
    Ref<LocalizationText> contentText;
    Ref<MessageButtonGroup> btnGroup;
    int32_t uidCounter = 0;
    // The last one is shown.
    std::vector<Lent<MessageBoxContext>> contextStack;
};

} // namespace varno
