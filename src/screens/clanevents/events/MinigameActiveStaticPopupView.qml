import QtQuick
import Game.clanevents
import Game.ui

GActivityBanner {
    id: view
    required property MinigameActiveStaticPopup viewModel

    widget: viewModel.banner
    picture: viewModel.eventImage.icon
    title: viewModel.skillOrEnemy.text
    note: qsTr("event")
    back { widget: viewModel.returnToEvent; icon.name: "genie"; text: qsTr("return_to_event") }
    leave { widget: viewModel.exitEvent; text: qsTr("leave_event") }
}
