pragma ComponentBehavior: Bound
import QtQuick
import Game.combat
import Game.skilling
import Game.ui

GTile {
    id: tile
    required property UITaskCombat viewModel
    // Without this cast, `qmllint` does not find the properties that `UITaskCombat` inherits from `UITask`.
    readonly property UITask task: viewModel as UITask

    component Level: Row {
        required property Widget widget
        spacing: 4
        width: tile.width / 3 - 8

        GIcon { anchors.verticalCenter: parent.verticalCenter; name: parent.widget.icon; size: 16; color: Theme.muted }
        GText { anchors.verticalCenter: parent.verticalCenter; text: parent.widget.text; font: Theme.noteBold; readAloud: false }
    }

    widget: task.button
    picture: task.icon.icon
    note: task.info.text

    GText { width: parent.width; text: tile.viewModel.weakness.text; font: Theme.note; color: tile.mutedColor; readAloud: false }
    GText {
        width: parent.width
        widget: tile.viewModel.requirement
        font: Theme.note
        textColor: Theme.warning
        wrapMode: Text.Wrap
        readAloud: false
    }
    Grid {
        columns: 3
        topPadding: 4
        rowSpacing: 2

        Level { widget: tile.viewModel.rigour }
        Level { widget: tile.viewModel.strength }
        Level { widget: tile.viewModel.defence }
        Level { widget: tile.viewModel.health }
        Level { widget: tile.viewModel.archery }
        Level { widget: tile.viewModel.magic }
    }

    GButton {
        parent: tile
        anchors { right: parent.right; top: parent.top; margins: 6 }
        widget: tile.viewModel.loot
        kind: "icon"
        icon.name: "swap-bag"
        text: qsTr("view_loot")
    }
    Item {
        parent: tile
        x: 78
        y: 18

        GIcon { widget: tile.viewModel.gate; size: 48; color: Theme.muted }
        GIcon { x: 18; y: 22; visible: tile.viewModel.gate.visible; widget: tile.viewModel.key; size: 30 }
    }
}
