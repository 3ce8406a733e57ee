pragma ComponentBehavior: Bound
import QtQuick
import Game.menu
import Game.ui

GPopup {
    id: view
    required property ExpandedActivitiesPopup screen

    popup: screen
    caption: qsTr("all_activities")
    frameWidth: 760

    Flow {
        spacing: Theme.gap

        Repeater {
            model: view.screen.navigationButtons
            GChoice {
                required property NavigationTab row
                widget: row.button
                text: row.name.text
                card: true
                width: 112
            }
        }
    }
}
