import QtQuick
import QtQuick.Layouts
import Game.market
import Game.ui

GPopup {
    id: view
    required property ViewPlayerMarketOfferPopup screen

    component CollectableAmount: RowLayout {
        id: collectableAmount
        required property Widget widget

        visible: widget.visible
        spacing: Theme.gap

        GIcon { name: collectableAmount.widget.icon || "gold"; material: collectableAmount.widget.material; size: 34 }
        GText { widget: collectableAmount.widget; font: Theme.largeBold }
    }

    popup: screen
    title: screen.item
    firstFocus: view.screen.collect.visible ? collect : abort

    ColumnLayout {
        spacing: 12

        RowLayout {
            spacing: Theme.groupGap

            GPlank {
                implicitWidth: 76
                implicitHeight: 76
                topColor: Theme.slotTop
                bottomColor: Theme.slotBottom
                borderColor: Theme.line
                borderWidth: 1
                undersideHeight: 0
                gloss: false

                GIcon { anchors.centerIn: parent; widget: view.screen.item; size: 56; color: "transparent" }
            }
            ColumnLayout {
                spacing: 4

                GText { widget: view.screen.offerType; font: Theme.bold; Layout.fillWidth: true }
                GText { widget: view.screen.price; Layout.fillWidth: true }
                GText { widget: view.screen.totalValue; textColor: Theme.secondaryText; Layout.fillWidth: true }
                GText { widget: view.screen.status; textColor: Theme.secondaryText; Layout.fillWidth: true }
            }
        }
        GText { widget: view.screen.progress; font: Theme.note; textColor: Theme.secondaryText }
        GBar { value: view.screen.progress.value; kind: "experience"; Layout.fillWidth: true }
        RowLayout {
            spacing: 12

            GText { visible: collect.visible; text: qsTr("waiting_for_you"); textColor: Theme.muted }
            CollectableAmount { widget: view.screen.claimableGold }
            CollectableAmount { widget: view.screen.claimableItems }
            Item { Layout.fillWidth: true }
            GButton { id: abort; widget: view.screen.abort; text: qsTr("abort_offer") }
        }
        GButton { id: collect; widget: view.screen.collect; kind: "main"; text: qsTr("collect_offer"); Layout.fillWidth: true }
    }
}
