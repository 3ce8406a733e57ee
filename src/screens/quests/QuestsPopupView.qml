import QtQuick
import Game.quests
import Game.ui

GPopup {
    id: view
    required property QuestsPopup screen

    popup: screen
    caption: qsTr("quests")
    frameWidth: 960

    Item {
        implicitHeight: view.maxContentHeight

        ScreenLayer { width: parent.width; height: 41; screen: view.screen.tabs }
        ScreenLayer { anchors { fill: parent; topMargin: 49 } screen: view.screen.daily }
        ScreenLayer { anchors { fill: parent; topMargin: 49 } screen: view.screen.weekly }
    }
}
