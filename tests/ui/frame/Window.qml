import QtQuick
import Game.ui

Item {
    id: window
    required property list<QtObject> screens
    required property bool phone

    GStage {
        phone: window.phone

        Repeater {
            model: window.screens
            ViewLayer {
                required property ViewModel modelData
                readonly property bool isPage: modelData instanceof GameFrame || modelData instanceof PopupManager

                anchors { fill: parent; bottomMargin: isPage ? Theme.messageBarHeight - Theme.gap : 0 }
                viewModel: modelData
            }
        }
    }
}
