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
    footer: GButton { id: play; text: qsTr("welcome_play"); kind: "main"; onClicked: view.screen.close.click() }

    ColumnLayout {
        spacing: Theme.groupGap

        GText { widget: view.screen.description; wrapMode: Text.Wrap; Layout.fillWidth: true }
        GCostLine { widget: view.screen.ended; visible: widget.visible; textColor: Theme.danger; font: Theme.bold; Layout.fillWidth: true }
        ScreenLayer { screen: view.screen.missedRewards; Layout.fillWidth: true }
        ScreenLayer { screen: view.screen.skillingProgress; Layout.fillWidth: true }
        ScreenLayer { screen: view.screen.pet; Layout.fillWidth: true }
        GText { widget: view.screen.loginDuration; font: Theme.note; textColor: Theme.muted; Layout.alignment: Qt.AlignHCenter }
    }
}
