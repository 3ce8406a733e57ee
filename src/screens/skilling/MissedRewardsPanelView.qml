import QtQuick
import QtQuick.Layouts
import Game.skilling
import Game.ui

ColumnLayout {
    id: view
    required property MissedRewardsPanel screen

    spacing: Theme.gap

    GText { widget: view.screen.title; textColor: Theme.success; font: Theme.bold; wrapMode: Text.Wrap; Layout.fillWidth: true }
    GText { widget: view.screen.experience; wrapMode: Text.Wrap; Layout.fillWidth: true }
    GItems { caption: qsTr("offline_items_received"); model: view.screen.items }
}
