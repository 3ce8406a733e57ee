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
class NodeNames
{
public:
    explicit NodeNames(bool isCitadel) : isCitadel(isCitadel) {}

    std::string Next(RaidPhase node)
    {
        if (RaidNodes::IsPreparation(node))
            return Count("initialpreparation", preparations);
        if (node == RaidPhase::Battle)
            return isCitadel ? GetLocalizedValue("war") : Count("battle", battles);
        return GetLocalizedValue(EnumKey(node));
    }

private:
    std::string Count(std::string_view key, int &number) const
    {
        const auto name = GetLocalizedValue(key);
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
    const auto currentNode = raid->Nodes.CurrentNodeIndex();
    NodeNames names(raid->IsCitadel());
    nodes.Fill(all, [&, position = size_t(0)](RaidNodeEntry &entry, RaidPhase node) mutable {
        entry.node.SetText(names.Next(node));
        entry.current.SetVisible(position == currentNode);
        entry.separator.SetVisible(++position < all.size());
    });
    if (currentNode < nodes.Size())
        ScrollRectExtensions::ScrollToHorizontal(strip, nodes[currentNode].node, 0.1, -100);
}
