pragma ComponentBehavior: Bound
import QtQuick
import Game.combat
import Game.ui

GPopup {
    id: view
    required property GroupCombatLootPopup viewModel

    popup: viewModel
    caption: qsTr("group_fight_summary")
    frameWidth: 760

    Column {
        id: content
        spacing: Theme.groupGap

        Row {
            id: panels
            width: content.width
            spacing: Theme.gap

            readonly property real maxHeight: {
                let result = 0
                for (let i = 0; i < members.count; ++i)
                    result = Math.max(result, members.itemAt(i)?.implicitHeight ?? 0)
                return result
            }

            Repeater {
                id: members
                model: view.viewModel.groupMemberInfos
                RowLayer { width: (panels.width + panels.spacing) / members.count - panels.spacing; height: panels.maxHeight }
            }
        }
        GText { width: content.width; widget: view.viewModel.keysUsed; wrapMode: Text.Wrap }
    }
}
