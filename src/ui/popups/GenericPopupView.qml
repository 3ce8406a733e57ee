import QtQuick
import QtQuick.Layouts
import Game.ui

GPopup {
    id: view
    required property GenericPopup screen

    popup: screen
    title: screen.kind
    icon: screen.kind.icon
    accentColor: Theme.color(screen.kind.color)
    frameWidth: screen.message.text.length > 200 ? 520 : 372
    firstFocus: ok

    ColumnLayout {
        spacing: 24

        GText { widget: view.screen.message; wrapMode: Text.Wrap; Layout.fillWidth: true }
        GButton { id: ok; text: qsTr("ok"); Layout.fillWidth: true; onClicked: view.screen.close.click() }
    }
}
