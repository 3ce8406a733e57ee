import QtQuick
import Game.clanevents
import Game.ui

GPlank {
    id: view
    required property GuildEventEntryBase screen

    readonly property bool isHighlighted: screen.running.visible || screen.membersInLobby.visible

    implicitHeight: Math.max(texts.height, actions.height) + 28
    fillColor: isHighlighted ? Theme.activeFill : Theme.raised
    borderColor: isHighlighted ? Theme.accent : Theme.line
    borderWidth: isHighlighted ? 2 : 1
    radius: Theme.radius
    undersideHeight: 0
    gloss: false

    Column {
        id: texts
        x: 16
        y: 14
        width: actions.x - 32
        spacing: 4

        GText { width: parent.width; text: view.screen.title.text; font: Theme.largeBold }
        GText { width: parent.width; text: view.screen.description.text; font: Theme.small; color: view.isHighlighted ? Theme.mutedOnActive : Theme.secondaryText; wrapMode: Text.Wrap }
        GText { width: parent.width; text: view.screen.participantBonus.text; font: Theme.small; color: Theme.info; wrapMode: Text.Wrap }
        Flow {
            width: parent.width
            spacing: 14

            GText { widget: view.screen.dailyCompletions; font: Theme.bold }
            GText { text: view.screen.cooldown.text; font: Theme.small }
            GText { text: view.screen.completionsReset.text; font: Theme.small; color: view.isHighlighted ? Theme.mutedOnActive : Theme.muted }
        }
    }
    Column {
        id: actions
        anchors { right: parent.right; rightMargin: 14; verticalCenter: parent.verticalCenter }
        width: 150
        spacing: Theme.gap

        GText { width: parent.width; visible: view.screen.running.visible; text: qsTr("event_is_running"); font: Theme.bold; color: Theme.accentText; horizontalAlignment: Text.AlignHCenter; shrinkToFit: true }
        GText { width: parent.width; widget: view.screen.membersInLobby; font: Theme.bold; color: Theme.accentText; horizontalAlignment: Text.AlignHCenter; shrinkToFit: true }
        GButton { width: parent.width; widget: view.screen.createParty; text: view.screen.membersInLobby.visible ? qsTr("join_party") : qsTr("create_party") }
        GButton { width: parent.width; widget: view.screen.loot; icon.name: "swap-bag"; text: qsTr("loot") }
    }
}
