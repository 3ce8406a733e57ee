#pragma once

#include "ui/ViewModel.h"
#include "ui/text/LocalizationText.h"

/// A player in the member list of a clan, group or party: the name, and a mark and a text for the player's
/// status. A row that cannot be clicked, such as the player's own, looks the same.
class MemberRow : public ViewModel
{
    VIEW_MODEL(MemberRow)
    WIDGET(button) ///< its text is the player's name
    CONTROL(LocalizationText, status)
    Q_PROPERTY(bool marked READ IsMarked NOTIFY markChanged) ///< whether the row has a tick

public:
    enum class Mark { Ready, NotReady, Online, Offline, InParty, NotInParty, FreePlace };

    explicit MemberRow(ViewModel *parent) : ViewModel(parent) {}

    /// The name as plain text, with additions such as a number or a rank: `2. Maren - Deputy`.
    void SetName(std::string_view line) { button.SetText(line); }
    void SetMark(Mark mark);
    bool IsMarked() const { return marked; }

Q_SIGNALS:
    void markChanged();

private:
    void Show(bool marked, std::string_view wordKey, std::string_view colour);

    bool marked = false;
};
