import QtQuick
import Game.quests
import Game.ui

GRow {
    id: view
    required property QuestEntry screen

    readonly property bool finished: screen.claim.visible || screen.claimed.visible

    widget: screen.button
    note: screen.description.text
    selected: screen.selection.visible
    minHeight: screen.claim.visible ? 88 : 72
    rightPadding: 188

    Column {
        anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
        width: 168
        spacing: 4

        GText {
            width: parent.width
            widget: view.screen.completions
            font: Theme.noteBold
            horizontalAlignment: Text.AlignRight

            // Shown if the quest is complete, but its task is still running.
            GIcon {
                visible: view.finished && view.screen.beingCompleted.visible
                x: parent.width - parent.contentWidth - width - 4
                name: "run"
                size: 14
                color: Theme.accentText
            }
        }
        GBar { width: parent.width; widget: view.screen.completions; text: ""; kind: "experience"; Accessible.ignored: true }
        GButton { width: parent.width; height: 34; widget: view.screen.claim; text: qsTr("claim_reward"); kind: "main"; icon.name: "locked-chest" }
        StatusLine { widget: view.screen.claimed; icon: "tick"; text: qsTr("reward_claimed"); textColor: Theme.success }
        StatusLine { visible: view.screen.beingCompleted.visible && !view.finished; icon: "run"; text: qsTr("quest_under_way"); textColor: Theme.accentText }
        StatusLine { visible: view.screen.missing.visible && !view.screen.beingCompleted.visible; icon: "info"; text: view.screen.missing.text; textColor: Theme.warning }
    }

    component StatusLine: Row {
        id: statusLine
        property Widget widget: null
        property string icon
        property alias text: statusText.text
        property color textColor

        anchors.right: parent.right
        visible: widget?.visible ?? false
        spacing: 4

        GIcon { name: statusLine.icon; size: 14; color: statusLine.textColor }
        GText { id: statusText; font: Theme.note; color: statusLine.textColor }
    }
}
