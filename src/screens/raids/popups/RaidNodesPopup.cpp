/*
 * Shows the running raid's phases as a horizontal strip and scrolls to the current one. Each node
 * change rebuilds the whole strip, with a new `PhaseNames` so that numbering starts again at 1.
 */
#include "screens/raids/popups/RaidNodesPopup.h"

#include "base/EnumKey.h"
#include "engine/LocalizationManager.h"
#include "state/raids/RaidManager.h"
#include "ui/widgets/ScrollRectExtensions.h"

using LocalizationManager::GetLocalizedValue;

namespace
{
/// Generates the names of the phases in order. Battles and preparations are numbered, except for the war at
/// the citadel.
class PhaseNames
{
public:
    explicit PhaseNames(bool isCitadel) : isCitadel(isCitadel) {}

    // Advances the counters, so it must be called exactly once for each phase, in order. Outside
    // the citadel, the phases preparation, battle, preparation, battle get the numbers 1, 1, 2, 2,
    // because the two kinds are counted separately.
    std::string Next(RaidPhase phase)
    {
        if (RaidNodes::IsPreparation(phase))
            return Count("initialpreparation", preparations);
        if (phase == RaidPhase::Battle)
            return isCitadel ? GetLocalizedValue("war") : Count("battle", battles);
        return GetLocalizedValue(EnumKey(phase));
    }

private:
    std::string Count(std::string_view key, int &number) const
    {
        const auto name = GetLocalizedValue(key);
        // In the citadel raid the name is returned without a number and the counter stays
        // untouched.
        return isCitadel ? name : name + ' ' + std::to_string(++number);
    }

    bool isCitadel;
    int preparations = 0;
    int battles = 0;
};
} // namespace

RaidNodesPopup::RaidNodesPopup()
{
    strip.ScrollsHorizontally = true;
    KeepFresh([this] { Refresh(); }, RaidManager::OnNodeChanged);
}

void RaidNodesPopup::Refresh()
{
    const auto *raid = RaidManager::Instance().Running();
    if (!raid)
        return;
    const auto &all = raid->Nodes.All();
    const auto currentIndex = raid->Nodes.CurrentNodeIndex();
    PhaseNames names(raid->IsCitadel());
    phases.Fill(all, [&, position = size_t(0)](RaidNodeEntry &entry, RaidPhase phase) mutable {
        entry.phase.SetText(names.Next(phase));
        entry.current.SetVisible(position == currentIndex);
        // Raises `position` only after the comparison with the current index. With three phases,
        // the last entry gets 3 < 3, so no arrow follows it.
        entry.arrow.SetVisible(++position < all.size());
    });
    // Guards the access to `phases`, as the current index may lie outside the list, for example
    // when there are no phases.
    if (currentIndex < phases.Size())
        ScrollRectExtensions::ScrollToHorizontal(strip, phases[currentIndex].phase, 0.1, -100);
}
