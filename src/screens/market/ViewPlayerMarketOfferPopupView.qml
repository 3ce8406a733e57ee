import QtQuick
import QtQuick.Layouts
import Game.market
import Game.ui

GPopup {
    id: view
    required property ViewPlayerMarketOfferPopup viewModel

    component CollectableAmount: RowLayout {
        id: collectableAmount
        required property Widget widget

        visible: widget.visible
        spacing: Theme.gap

        GIcon { name: collectableAmount.widget.icon || "gold"; iconPalette: collectableAmount.widget.iconPalette; size: 34 }
        GText { widget: collectableAmount.widget; font: Theme.largeBold }
    }

    popup: viewModel
    title: viewModel.item
    firstFocus: view.viewModel.collect.visible ? collect : abort

    ColumnLayout {
        spacing: 12

        RowLayout {
            spacing: Theme.groupGap

            GSurface {
                implicitWidth: 76
                implicitHeight: 76
                topColor: Theme.slotTop
                bottomColor: Theme.slotBottom
                borderColor: Theme.line
                borderWidth: 1
                undersideHeight: 0
                gloss: false

                GIcon { anchors.centerIn: parent; widget: view.viewModel.item; size: 56; color: "transparent" }
            }
            ColumnLayout {
                spacing: 4

                GText { widget: view.viewModel.offerType; font: Theme.bold; Layout.fillWidth: true }
                GText { widget: view.viewModel.price; Layout.fillWidth: true }
                GText { widget: view.viewModel.totalValue; textColor: Theme.secondaryText; Layout.fillWidth: true }
                GText { widget: view.viewModel.status; textColor: Theme.secondaryText; Layout.fillWidth: true }
            }
        }
        GText { widget: view.viewModel.progress; font: Theme.note; textColor: Theme.secondaryText }
        GBar { value: view.viewModel.progress.value; kind: "experience"; Layout.fillWidth: true }
        RowLayout {
            spacing: 12

            GText { visible: collect.visible; text: qsTr("waiting_for_you"); textColor: Theme.muted }
            CollectableAmount { widget: view.viewModel.claimableGold }
            CollectableAmount { widget: view.viewModel.claimableItems }
            Item { Layout.fillWidth: true }
            GButton { id: abort; widget: view.viewModel.abort; text: qsTr("abort_offer") }
        }
        GButton { id: collect; widget: view.viewModel.collect; kind: "main"; text: qsTr("collect_offer"); Layout.fillWidth: true }
    }
}
