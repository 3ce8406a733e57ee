pragma ComponentBehavior: Bound
import QtQuick
import Game.combat
import Game.ui

/// Shows the panels of all group members below each other, with equal heights. On phones, the panels do not show the
/// members' equipment.
FightLayout {
    id: view
    required property CombatFightPageGroup viewModel

    readonly property int memberSpacing: Theme.phone ? 4 : 8
    readonly property int membersHeight: members.height

    page: viewModel

    Column {
        id: members
        width: parent.width
        height: parent.height - (Theme.phone ? 64 : 0)
        spacing: view.memberSpacing

        Repeater {
            id: entries
            model: view.viewModel.members

            RowLayer {
                width: members.width
                height: Math.min(Theme.phone ? 90 : 220, Math.floor((view.membersHeight + view.memberSpacing) / Math.max(1, entries.count)) - view.memberSpacing)
            }
        }
    }
    ViewLayer {
        viewModel: view.viewModel.styles
        x: Theme.phone ? 0 : view.sidePanelWidth + view.gap
        y: Theme.phone ? parent.height - height : 56
        width: Theme.phone ? view.sidePanelWidth : view.middleWidth
        height: 56
    }
}
