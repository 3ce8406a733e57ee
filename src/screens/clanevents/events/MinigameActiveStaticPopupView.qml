import QtQuick
import Game.clanevents
import Game.ui

GActivityBanner {
    id: view
    required property MinigameActiveStaticPopup screen

    widget: screen.banner
    picture: screen.eventImage.icon
    title: screen.skill.text
    note: qsTr("event")
    back { widget: screen.returnToEvent; icon.name: "genie"; text: qsTr("return_to_event") }
    leave { widget: screen.exitEvent; text: qsTr("leave_event") }
}
