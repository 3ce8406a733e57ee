pragma ComponentBehavior: Bound
import QtQuick
import Game.clanevents
import Game.ui

GPopup {
    id: view
    required property ClanCupPopup screen

    popup: screen
    caption: qsTr("clan_cup")
    frameWidth: 960

    Item {
        id: content
        readonly property int tabBarHeight: 53

        implicitHeight: view.maxContentHeight

        ScreenLayer { width: parent.width - info.width - Theme.gap; height: 41; screen: view.screen.panels }
        GButton {
            id: info
            anchors.right: parent.right
            widget: view.screen.info
            kind: "icon"
            icon.name: "info"
            text: qsTr("clan_cup_rewards")
        }
        Row {
            id: categories
            y: content.tabBarHeight
            visible: view.screen.categoryNavigation.visible
            spacing: Theme.gap

            Repeater {
                model: view.screen.dropdowns
                RowLayer { width: (content.width - 2 * Theme.gap) / 3 }
            }
        }
        ScreenLayer { anchors { fill: parent; topMargin: content.tabBarHeight } screen: view.screen.localStandingsPage }
        ScreenLayer { anchors { fill: parent; topMargin: categories.y + categories.height + Theme.gap } screen: view.screen.topClansPage }
        ScreenLayer { anchors { fill: parent; topMargin: categories.y + categories.height + Theme.gap } screen: view.screen.pastWinnersPage }
    }
}
