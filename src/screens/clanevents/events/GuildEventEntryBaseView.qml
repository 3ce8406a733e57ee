import QtQuick
import Game.clanevents
import Game.ui

GSurface {
    id: view
    required property GuildEventEntryBase viewModel

    readonly property bool isHighlighted: viewModel.running.visible || viewModel.membersInLobby.visible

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

        GText { width: parent.width; text: view.viewModel.title.text; font: Theme.largeBold }
        GText { width: parent.width; text: view.viewModel.description.text; font: Theme.small; color: view.isHighlighted ? Theme.mutedOnActive : Theme.secondaryText; wrapMode: Text.Wrap }
        GText { width: parent.width; text: view.viewModel.participantBonus.text; font: Theme.small; color: Theme.info; wrapMode: Text.Wrap }
        Flow {
            width: parent.width
            spacing: 14

            GText { widget: view.viewModel.dailyCompletions; font: Theme.bold }
            GText { text: view.viewModel.cooldown.text; font: Theme.small }
            GText { text: view.viewModel.completionsReset.text; font: Theme.small; color: view.isHighlighted ? Theme.mutedOnActive : Theme.muted }
        }
    }
    Column {
        id: actions
        anchors { right: parent.right; rightMargin: 14; verticalCenter: parent.verticalCenter }
        width: 150
        spacing: Theme.gap

        GText { width: parent.width; visible: view.viewModel.running.visible; text: qsTr("event_is_running"); font: Theme.bold; color: Theme.accentText; horizontalAlignment: Text.AlignHCenter; shrinkToFit: true }
        GText { width: parent.width; widget: view.viewModel.membersInLobby; font: Theme.bold; color: Theme.accentText; horizontalAlignment: Text.AlignHCenter; shrinkToFit: true }
        GButton { width: parent.width; widget: view.viewModel.createParty; text: view.viewModel.membersInLobby.visible ? qsTr("join_party") : qsTr("create_party") }
        GButton { width: parent.width; widget: view.viewModel.loot; icon.name: "swap-bag"; text: qsTr("loot") }
    }
}
