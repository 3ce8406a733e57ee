pragma ComponentBehavior: Bound
import QtQuick
import Game.quests
import Game.ui

GPopup {
    id: view
    required property QuestQuickStartPopup viewModel

    popup: viewModel
    title: viewModel.title

    Column {
        id: list
        spacing: Theme.groupGap

        GText { width: parent.width; text: qsTr("quest_what_comes_after"); textColor: Theme.secondaryText; wrapMode: Text.Wrap }
        Column {
            width: parent.width

            Repeater {
                model: view.viewModel.options
                RowLayer { width: list.width }
            }
        }
        GButton { width: parent.width; widget: view.viewModel.confirm; text: qsTr("begin"); kind: "main" }
    }
}
