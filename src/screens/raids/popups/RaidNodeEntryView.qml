import QtQuick
import Game.raids
import Game.ui

Item {
    id: view
    required property RaidNodeEntry viewModel

    readonly property bool current: viewModel.current.visible

    implicitHeight: 96

    Accessible.role: Accessible.ListItem
    Accessible.name: Theme.accessibleName([viewModel.phase.text, current ? qsTr("raid_node_current") : ""])

    GSurface {
        id: phase
        y: 4
        width: parent.width - 20 // Leaves 20 pixels for the arrow.
        height: 60
        fillColor: view.current ? Theme.activeFill : Theme.raised
        undersideColor: view.current ? Theme.activeUnderside : Theme.darkest
        borderColor: view.current ? Theme.accent : Theme.line
        borderWidth: view.current ? 2 : 1

        GText {
            anchors.centerIn: parent
            width: parent.width - 10
            horizontalAlignment: Text.AlignHCenter
            widget: view.viewModel.phase
            font: Theme.bold
            shrinkToFit: true
            readAloud: false
        }
    }
    GText {
        anchors { top: phase.bottom; topMargin: 10; horizontalCenter: phase.horizontalCenter }
        visible: view.current
        text: qsTr("raid_node_current")
        font: Theme.noteBold
        color: Theme.accentText
        readAloud: false
    }
    GIcon { visible: view.viewModel.arrow.visible; x: phase.width; y: 24; name: "chevron-right"; size: 20; color: Theme.muted }
}
