import QtQuick
import QtQuick.Layouts
import Game.ui

/// Items side by side under a caption. Nothing is seen of an empty list.
ColumnLayout {
    property alias caption: heading.text
    property alias model: places.model

    visible: places.count > 0
    spacing: Theme.gap
    Layout.preferredWidth: 1 // two lists beside each other get the same share
    Layout.alignment: Qt.AlignTop

    GText { id: heading; font: Theme.smallBold; tone: Theme.muted; Layout.fillWidth: true }
    Flow {
        spacing: Theme.gap
        Layout.fillWidth: true

        Repeater {
            id: places
            RowLayer { width: 60; height: 60 }
        }
    }
}
