pragma ComponentBehavior: Bound
import QtQuick
import Game.raids
import Game.ui

GPage {
    id: view
    required property RaidsContentPage screen

    page: screen
    emptyHeight: screen.menu.visible ? height - 370 : 0

    Row {
        anchors { right: parent.right; bottom: parent.top; bottomMargin: 11 } // Right of the tabs.
        spacing: Theme.gap

        Rectangle {
            width: headerButtons.width
            height: headerButtons.height
            radius: Theme.radius
            color: Qt.alpha(Theme.topBar, 0.85)

            Row {
                id: headerButtons
                ScreenLayer { screen: view.screen.invitations }
                ScreenLayer { screen: view.screen.chat }
            }
        }
        GButton { widget: view.screen.viewOpenLobbies; icon.name: "three-friends"; text: qsTr("open_parties") }
    }
    Item {
        anchors.fill: parent
        visible: view.screen.menu.visible

        Repeater {
            model: view.screen.entryPages
            RowLayer { anchors.fill: parent }
        }
    }
    ScreenLayer { screen: view.screen.lobby; anchors.fill: parent }
}
