import QtQuick
import QtQuick.Layouts
import Game.ui
import Game.skilling

GPopup {
    id: view
    required property LoginPopup screen

    popup: screen
    title: screen.welcome
    firstFocus: play
    foot: GButton { id: play; text: qsTr("welcome_play"); kind: "main"; onClicked: view.screen.close.click() }

    ColumnLayout {
        spacing: Theme.groupGap

        GText { widget: view.screen.description; wrapMode: Text.Wrap; Layout.fillWidth: true }
        GCostLine { widget: view.screen.ended; visible: widget.visible; tone: Theme.danger; font: Theme.bold; Layout.fillWidth: true }
        ScreenLayer { screen: view.screen.won; Layout.fillWidth: true }
        ScreenLayer { screen: view.screen.work; Layout.fillWidth: true }
        ScreenLayer { screen: view.screen.pet; Layout.fillWidth: true }
        GText { widget: view.screen.loginDuration; font: Theme.note; tone: Theme.muted; Layout.alignment: Qt.AlignHCenter }
    }
}
