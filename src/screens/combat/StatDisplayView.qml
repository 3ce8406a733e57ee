import QtQuick
import QtQuick.Layouts
import Game.combat
import Game.ui

RowLayout {
    id: view
    required property StatDisplay screen

    spacing: 12

    GIcon { widget: view.screen.line; size: 34 }
    GText { widget: view.screen.line; font: Theme.bold; Layout.fillWidth: true }
}
