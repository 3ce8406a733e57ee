import QtQuick
import Game.combat
import Game.ui

CombatPlayerPanelEntryView {
    id: view
    bottomSpace: 6
    slotRows: 2
    cornerWidth: 136

    readonly property CombatGroupPlayerPanelEntry member: viewModel as CombatGroupPlayerPanelEntry

    Component.onCompleted: viewModel.body.setView(this)

    GButton {
        anchors { right: parent.right; rightMargin: 40 }
        y: view.isCompact ? -8 : 0
        widget: view.member.emoji
        kind: "icon"
        icon.name: "emoji"
        text: qsTr("send_emoji")
    }
}
