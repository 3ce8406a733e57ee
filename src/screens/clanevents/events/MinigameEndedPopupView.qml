pragma ComponentBehavior: Bound
import QtQuick
import Game.clanevents
import Game.ui

GPopup {
    id: view
    required property MinigameEndedPopup screen

    popup: screen
    caption: qsTr("clan_event")
    frameWidth: 520
    firstFocus: continueButton

    Column {
        id: column
        spacing: Theme.gap

        Repeater {
            model: [view.screen.type, view.screen.pointsReceived, view.screen.rewardPotentialUnlocked, view.screen.experienceGained]

            GText {
                required property Widget modelData
                width: column.width
                widget: modelData
                font: Theme.label
                shrinkToFit: true
            }
        }
        GText { visible: view.screen.rewardsReceived.visible; text: qsTr("rewards"); font: Theme.largeBold }
        Flow {
            width: parent.width
            visible: view.screen.rewardsReceived.visible
            spacing: Theme.gap

            Repeater { model: view.screen.rewards; RowLayer { width: 60; height: 60 } }
        }
        GText { width: parent.width; widget: view.screen.noRewards; textColor: Theme.muted; wrapMode: Text.Wrap }
        GText { width: parent.width; widget: view.screen.description; textColor: Theme.muted; wrapMode: Text.Wrap }
        GButton { id: continueButton; width: column.width; widget: view.screen.continueButton; kind: "main"; text: qsTr("continue") }
    }
}
