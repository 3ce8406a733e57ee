#pragma once

#include "ui/Screen.h"
#include "ui/text/LocalizationText.h"

/// A player in the list of a clan, a group or a party: his name, and a mark with a word for how he stands.
/// A row that cannot be pressed, such as one's own, looks the same.
class MemberRow : public Screen
{
    SCREEN(MemberRow)
    WIDGET(button) ///< says the name
    CONTROL(LocalizationText, status)
    Q_PROPERTY(bool marked READ IsMarked NOTIFY markChanged)

public:
    enum class Mark { Ready, NotReady, Online, Offline, InParty, NotInParty, FreePlace };

    explicit MemberRow(Screen *parent) : Screen(parent) {}

    /// Plain text, with whatever belongs around the name: `2. Maren - Deputy`.
    void SetName(std::string_view line) { button.SetText(line); }
    void SetMark(Mark mark);
    bool IsMarked() const { return marked; }

Q_SIGNALS:
    void markChanged();

private:
    void Show(bool marked, std::string_view wordKey, std::string_view colour);

    bool marked = false;
};
