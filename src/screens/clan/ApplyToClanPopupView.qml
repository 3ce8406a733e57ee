import QtQuick
import QtQuick.Layouts
import Game.clan
import Game.ui

GPopup {
    id: view
    required property ApplyToClanPopup screen

    popup: screen
    title: screen.title
    firstFocus: message

    ColumnLayout {
        spacing: Theme.groupGap

        GField { id: message; widget: view.screen.message; label: qsTr("application_message"); Layout.fillWidth: true }
        GButton { widget: view.screen.apply; kind: "main"; text: qsTr("apply"); Layout.fillWidth: true }
    }
}
