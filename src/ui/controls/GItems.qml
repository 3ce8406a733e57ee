import QtQuick
import QtQuick.Layouts
import Game.ui

/// A caption with a list of items below it. Hidden if the list is empty.
ColumnLayout {
    property alias caption: heading.text
    property alias model: itemRepeater.model

    visible: itemRepeater.count > 0
    spacing: Theme.gap
    Layout.preferredWidth: 1 // two lists side by side get the same width
    Layout.alignment: Qt.AlignTop

    GText { id: heading; font: Theme.smallBold; textColor: Theme.muted; Layout.fillWidth: true }
    Flow {
        spacing: Theme.gap
        Layout.fillWidth: true

        Repeater {
            id: itemRepeater
            RowLayer { width: 60; height: 60 }
        }
    }
}
