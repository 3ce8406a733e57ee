pragma ComponentBehavior: Bound
import QtQuick
import Game.ui
import Game.inventory

/// One card for each combat type, side by side, or one below the other on phones.
Grid {
    id: view
    required property UIEquipmentBonuses viewModel

    /// The width that a card needs in the current language for any three-digit bonuses.
    readonly property int cardWidth: Math.ceil(Math.max(sampleValues.implicitWidth + 14, sampleTitles.implicitWidth + 38))

    component Card: Rectangle {
        id: card
        required property Widget widget
        required property string icon
        required property string title

        width: (view.width - (view.columns - 1) * view.spacing) / view.columns
        height: Math.max(view.columns > 1 ? 88 : 94, values.y + values.height + 4)
        radius: Theme.radius
        color: Theme.raised

        GIcon { x: 8; y: 8; name: card.icon; size: 20; color: Theme.muted }
        GText { x: 34; y: 9; width: parent.width - x - 4; text: card.title; font: Theme.bold }
        GText { id: values; x: 10; y: 34; width: parent.width - x - 4; widget: card.widget; font: Theme.note; textColor: Theme.secondaryText; lineHeight: Theme.lineHeight > 1 ? 1.25 : 1; wrapMode: Text.Wrap }
    }

    columns: Theme.phone ? 1 : 3
    spacing: Theme.gap

    Card { widget: view.viewModel.melee; icon: "melee"; title: qsTr("melee") }
    Card { widget: view.viewModel.archery; icon: "archery"; title: qsTr("archery") }
    Card { widget: view.viewModel.magic; icon: "magic"; title: qsTr("magic") }

    GText { id: sampleValues; visible: false; markup: qsTr("bonuses_text").replace(/\{\d\}/g, "888"); font: Theme.note }
    GText { id: sampleTitles; visible: false; text: qsTr("melee") + "\n" + qsTr("archery") + "\n" + qsTr("magic"); font: Theme.bold }
}
