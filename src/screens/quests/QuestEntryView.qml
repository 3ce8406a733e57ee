import QtQuick
import Game.quests
import Game.ui

GRow {
    id: view
    required property QuestEntry viewModel

    readonly property bool finished: viewModel.claim.visible || viewModel.claimed.visible

    widget: viewModel.button
    note: viewModel.description.text
    selected: viewModel.selection.visible
    minHeight: viewModel.claim.visible ? 88 : 72
    rightPadding: 188

    Column {
        anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
        width: 168
        spacing: 4

        GText {
            width: parent.width
            widget: view.viewModel.completions
            font: Theme.noteBold
            horizontalAlignment: Text.AlignRight

            // Shown if the quest is complete, but its task is still running.
            GIcon {
                visible: view.finished && view.viewModel.taskRunning.visible
                x: parent.width - parent.contentWidth - width - 4
                name: "run"
                size: 14
                color: Theme.accentText
            }
        }
        GBar { width: parent.width; widget: view.viewModel.completions; text: ""; kind: "experience"; Accessible.ignored: true }
        GButton { width: parent.width; height: 34; widget: view.viewModel.claim; text: qsTr("claim_reward"); kind: "main"; icon.name: "locked-chest" }
        StatusLine { widget: view.viewModel.claimed; icon: "tick"; text: qsTr("reward_claimed"); textColor: Theme.success }
        StatusLine { visible: view.viewModel.taskRunning.visible && !view.finished; icon: "run"; text: qsTr("quest_under_way"); textColor: Theme.accentText }
        StatusLine { visible: view.viewModel.missing.visible && !view.viewModel.taskRunning.visible; icon: "info"; text: view.viewModel.missing.text; textColor: Theme.warning }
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
