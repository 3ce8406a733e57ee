import QtQuick
import Game.combat
import Game.ui

CombatPlayerPanelEntryView {
    id: view
    foot: 10
    rows: 2
    marks: 136

    readonly property CombatGroupPlayerPanelEntry member: screen as CombatGroupPlayerPanelEntry

    Component.onCompleted: screen.body.drawnBy(this)

    GButton {
        anchors { right: parent.right; rightMargin: 40 }
        y: view.low ? -8 : 0
        widget: view.member.emoji
        kind: "icon"
        icon.name: "emoji"
        text: qsTr("send_emoji")
    }
}
