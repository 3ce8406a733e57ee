pragma ComponentBehavior: Bound
import QtQuick
import Game.items
import Game.ui

GPopup {
    id: view
    required property EnchantmentCreationPopup viewModel

    popup: viewModel
    frameWidth: 520
    title: viewModel.title

    Column {
        id: content
        spacing: Theme.groupGap

        // The list is above the selected item, so that tooltips do not cover the selected item.
        Flow {
            width: content.width
            spacing: 6

            Repeater {
                model: view.viewModel.items
                RowLayer {}
            }
        }
        Row {
            visible: view.viewModel.target.visible
            spacing: Theme.groupGap

            GSlot {
                id: target
                widget: view.viewModel.target
                enabled: false
                width: 72
                height: 72
                selected: icon.name !== ""
                Accessible.ignored: true

                GIcon { anchors.centerIn: parent; visible: target.empty; name: "ring"; size: 40; color: Theme.line }
            }
            GText {
                anchors.verticalCenter: parent.verticalCenter
                width: content.width - target.width - Theme.groupGap
                widget: view.viewModel.targetName
                font: Theme.largeBold
                shrinkToFit: true
            }
        }
        GText {
            width: content.width
            widget: view.viewModel.noJewellery
            text: qsTr("no_jewellery_for_scroll")
            textColor: Theme.secondaryText
            wrapMode: Text.Wrap
        }
        GText {
            width: content.width
            widget: view.viewModel.readDescription
            textColor: Theme.muted
            wrapMode: Text.Wrap
        }
        GActions {
            width: content.width
            back { widget: view.viewModel.read; text: qsTr("read_scroll"); icon.name: "scroll" }
            action { widget: view.viewModel.enchant; text: qsTr("enchant"); icon.name: "enchanting" }
        }
    }
}
