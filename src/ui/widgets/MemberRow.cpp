/*
 * Turns a member's status into a tick, a word and a colour. `SetMark` picks the three values for a
 * status, and `Show` writes them to the row's parts.
 */
#include "ui/widgets/MemberRow.h"

#include "ui/look/GraphicalAssets.h"

void MemberRow::SetMark(Mark mark)
{
    using namespace GraphicalAssets;
    // There is no `default`, so that compilers can warn when a new mark has no case here.
    switch (mark) {
    case Mark::Ready:
        return Show(true, "mark_ready", PositiveColourBright);
    case Mark::NotReady:
        return Show(false, "mark_not_ready", NegativeColourBright);
    case Mark::Online:
        return Show(true, "mark_online", PositiveColourBright);
    case Mark::Offline:
        return Show(false, "mark_offline", NeutralColour);
    case Mark::InParty:
        return Show(true, "mark_in_party", PositiveColourBright);
    case Mark::NotInParty:
        return Show(false, "mark_not_in_party", NegativeColourBright);
    case Mark::FreePlace:
        return Show(false, {}, NeutralColour);
    }
}

void MemberRow::Show(bool marked, std::string_view wordKey, std::string_view colour)
{
    button.SetColor(colour);
    status.SetText({});
    status.SetKeyRuntime(wordKey);
    status.UpdateLocalization();
    this->marked = marked;
    // Emitted even if the mark is the same as before. The field is set first, because bindings
    // read it as soon as the signal arrives.
    Q_EMIT markChanged();
}
