pragma ComponentBehavior: Bound
import QtQuick
import Game.ui
import Game.inventory

/// Three cards, side by side where there is room.
Grid {
    id: view
    required property UIEquipmentBonuses screen

    component Card: Rectangle {
        id: card
        required property Widget widget
        required property string icon
        required property string title

        width: (view.width - (view.columns - 1) * view.spacing) / view.columns
        height: 94
        radius: Theme.radius
        color: Theme.raised

        GIcon { x: 8; y: 8; name: card.icon; size: 20; color: Theme.muted }
        GText { x: 34; y: 9; width: parent.width - x - 4; text: card.title; font: Theme.bold }
        GText { x: 10; y: 34; width: parent.width - x - 4; widget: card.widget; font: Theme.note; tone: Theme.soft; lineHeight: 1.25; clip: contentWidth > width }
    }

    columns: width < 300 ? 1 : 3
    spacing: Theme.gap

    Card { widget: view.screen.melee; icon: "melee"; title: qsTr("melee") }
    Card { widget: view.screen.archery; icon: "archery"; title: qsTr("archery") }
    Card { widget: view.screen.magic; icon: "magic"; title: qsTr("magic") }
}
