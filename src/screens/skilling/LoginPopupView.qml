import QtQuick
import QtQuick.Layouts
import Game.ui
import Game.skilling

GPopup {
    id: view
    required property LoginPopup screen

    component Items: ColumnLayout {
        required property Widget header
        property alias caption: heading.text
        property alias tiles: tiles.model

        visible: header.visible
        spacing: Theme.gap
        Layout.preferredWidth: 1 // both columns get the same share
        Layout.alignment: Qt.AlignTop

        GText { id: heading; font: Theme.smallBold; tone: Theme.muted; Layout.fillWidth: true }
        Flow {
            spacing: Theme.gap
            Layout.fillWidth: true

            Repeater {
                id: tiles
                RowLayer { width: 60; height: 60 }
            }
        }
    }

    popup: screen
    title: screen.welcome
    firstFocus: play

    ColumnLayout {
        spacing: Theme.groupGap

        GText { widget: view.screen.description; wrapMode: Text.Wrap; Layout.fillWidth: true }
        Repeater {
            model: view.screen.skills
            RowLayer { Layout.fillWidth: true }
        }
        RowLayout {
            visible: view.screen.receivedHeader.visible || view.screen.lostHeader.visible
            spacing: Theme.groupGap

            Items { header: view.screen.receivedHeader; caption: qsTr("offline_items_received"); tiles: view.screen.received }
            Items { header: view.screen.lostHeader; caption: qsTr("offline_items_used"); tiles: view.screen.lost }
        }
        ScreenLayer { screen: view.screen.pet; Layout.fillWidth: true }
        GButton {
            id: play
            text: qsTr("welcome_play")
            kind: "main"
            Layout.fillWidth: true
            Layout.topMargin: Theme.gap
            onClicked: view.screen.close.click()
        }
        GText { widget: view.screen.loginDuration; font: Theme.note; tone: Theme.muted; Layout.alignment: Qt.AlignHCenter }
    }
}
