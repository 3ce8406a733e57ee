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
        ColumnLayout {
            visible: skills.count > 0
            spacing: Theme.gap

            Repeater {
                id: skills
                model: view.screen.skills
                RowLayer { Layout.fillWidth: true }
            }
        }
        RowLayout {
            visible: view.screen.receivedHeader.visible || view.screen.lostHeader.visible
            spacing: Theme.groupGap

            GItems { caption: qsTr("offline_items_received"); model: view.screen.received }
            GItems { caption: qsTr("offline_items_used"); model: view.screen.lost }
        }
        ScreenLayer { screen: view.screen.pet; Layout.fillWidth: true }
        GText { widget: view.screen.loginDuration; font: Theme.note; tone: Theme.muted; Layout.alignment: Qt.AlignHCenter }
    }
}
