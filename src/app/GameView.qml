pragma ComponentBehavior: Bound
import QtQuick
import Game.ui
import Game.app

Item {
    id: view
    required property Game screen
    property alias phone: stage.phone
    readonly property Stage sceneStage: screen.stage as Stage

    component Layers: Item {
        property alias model: rows.model
        anchors.fill: parent

        Repeater {
            id: rows
            RowLayer { anchors.fill: parent }
        }
    }

    GStage {
        id: stage

        ScreenLayer { z: 0; anchors.fill: parent; screen: view.screen.background }
        // Contains the pages and popups. It ends above the message bar, so that the bar does not cover them. Only their
        // empty margin reaches into the bar.
        Item {
            z: 1
            width: parent.width
            height: parent.height - Theme.messageBarHeight + Theme.gap

            Layers { z: 0; model: view.sceneStage.layers }
            ScreenLayer { z: 1; anchors.fill: parent; screen: view.screen.popups }
        }
        Layers { z: 2; model: view.sceneStage.notices }
        ScreenLayer { z: 3; anchors.fill: parent; screen: view.screen.serverUpdate }
    }
}
