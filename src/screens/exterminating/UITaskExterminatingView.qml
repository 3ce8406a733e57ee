pragma ComponentBehavior: Bound
import QtQuick
import Game.exterminating
import Game.ui

GPanel {
    id: tile
    required property UITaskExterminating viewModel

    implicitHeight: content.height + 28

    Column {
        id: content
        x: 14
        y: 14
        width: parent.width - 28
        spacing: Theme.gap

        Item {
            width: parent.width
            height: Math.max(72, expertInfo.height)

            GSlot { id: portrait; width: 72; height: 72; icon.name: tile.viewModel.name.icon; hoverEnabled: false; focusPolicy: Qt.NoFocus; Accessible.ignored: true }
            Column {
                id: expertInfo
                x: portrait.width + 14
                width: parent.width - x
                spacing: 2

                GText { width: parent.width; text: tile.viewModel.name.text; font: Theme.largeBold }
                GText { width: parent.width; widget: tile.viewModel.difficulty; font: Theme.note; textColor: Theme.muted }
                GText { width: parent.width; widget: tile.viewModel.points; font: Theme.noteBold; textColor: Theme.info }
                GText { width: parent.width; visible: tile.viewModel.levelRequirement.visible && !tile.viewModel.lock.visible; text: tile.viewModel.levelRequirement.text; font: Theme.note; textColor: Theme.muted }
                Row {
                    visible: tile.viewModel.lock.visible
                    spacing: 6

                    GIcon { anchors.verticalCenter: parent.verticalCenter; name: "padlock"; size: 16; color: Theme.warning }
                    GText { text: tile.viewModel.lock.text; font: Theme.noteBold; textColor: Theme.warning }
                }
            }
        }
        Column {
            width: parent.width

            Repeater {
                model: tile.viewModel.monsters
                RowLayer { width: content.width }
            }
        }
        GButton { width: parent.width; widget: tile.viewModel.getAssignment; text: qsTr("get_assignment"); icon.name: "wolf-trap" }
    }
}
