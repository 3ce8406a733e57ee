pragma ComponentBehavior: Bound
import QtQuick
import Game.clanevents
import Game.ui

GPopup {
    id: view
    required property MinigameEndedPopup viewModel

    popup: viewModel
    caption: qsTr("clan_event")
    frameWidth: 520
    firstFocus: continueButton

    Column {
        id: column
        spacing: Theme.gap

        Repeater {
            model: [view.viewModel.type, view.viewModel.pointsReceived, view.viewModel.rewardPotentialUnlocked, view.viewModel.experienceGained]

            GText {
                required property Widget modelData
                width: column.width
                widget: modelData
                font: Theme.label
                shrinkToFit: true
            }
        }
        GText { visible: view.viewModel.rewardsReceived.visible; text: qsTr("rewards"); font: Theme.largeBold }
        Flow {
            width: parent.width
            visible: view.viewModel.rewardsReceived.visible
            spacing: Theme.gap

            Repeater { model: view.viewModel.rewards; RowLayer { width: 60; height: 60 } }
        }
        GText { width: parent.width; widget: view.viewModel.noRewards; textColor: Theme.muted; wrapMode: Text.Wrap }
        GText { width: parent.width; widget: view.viewModel.description; textColor: Theme.muted; wrapMode: Text.Wrap }
        GButton { id: continueButton; width: column.width; widget: view.viewModel.continueButton; kind: "main"; text: qsTr("continue") }
    }
}
