pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Layouts
import Game.pets
import Game.ui

ColumnLayout {
    id: view
    required property PetOfflineProgressPanel screen

    component Items: ColumnLayout {
        property alias caption: heading.text
        property alias tiles: tiles.model

        visible: tiles.count > 0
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

    spacing: 12

    Rectangle { color: Theme.offLine; Layout.fillWidth: true; Layout.preferredHeight: 1 }
    RowLayout {
        spacing: 12

        GIcon { widget: view.screen.pet; size: 40 }
        GText { widget: view.screen.pet; font: Theme.bold; wrapMode: Text.Wrap; Layout.fillWidth: true }
        GIcon { widget: view.screen.experience; size: 28; pigment: "honey" }
        GText { widget: view.screen.experience; font: Theme.bold; tone: Theme.info }
    }
    RowLayout {
        spacing: Theme.groupGap

        Items { caption: qsTr("offline_items_received"); tiles: view.screen.received }
        Items { caption: qsTr("offline_items_used"); tiles: view.screen.lost }
    }
}
