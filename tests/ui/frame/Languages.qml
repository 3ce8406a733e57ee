import QtQuick
import QtQuick.Layouts
import Game.ui

GPopup {
    id: view
    required property var screen

    popup: screen
    caption: qsTr("sample_language")
    frameWidth: 760

    RowLayout {
        spacing: 24

        GDropDown { widget: view.screen.dropdown; icon.name: "earth-africa-europe"; Layout.preferredWidth: 240; Layout.alignment: Qt.AlignTop }
        ScreenLayer { screen: view.screen.panel; Layout.fillWidth: true }
    }
}
