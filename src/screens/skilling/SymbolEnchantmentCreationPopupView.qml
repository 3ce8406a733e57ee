pragma ComponentBehavior: Bound
import QtQuick
import Game.items
import Game.skilling
import Game.ui

GPopup {
    id: view
    required property SymbolEnchantmentCreationPopup viewModel

    component Sign: GIcon {
        anchors.verticalCenter: parent.verticalCenter
        size: 20
        color: Theme.muted
    }

    popup: viewModel
    title: viewModel.titleText

    Column {
        id: content
        spacing: Theme.groupGap

        GText { width: content.width; text: qsTr("choose_jewellery_for_symbol"); textColor: Theme.secondaryText; wrapMode: Text.Wrap }
        Flow {
            width: content.width
            spacing: Theme.gap

            Repeater {
                model: view.viewModel.candidates
                RowLayer {}
            }
        }
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 12

            ViewLayer { viewModel: view.viewModel.usedJewelry }
            Sign { name: "plus" }
            ViewLayer { viewModel: view.viewModel.usedSymbol }
            Sign { name: "chevron-right" }
            ViewLayer { viewModel: view.viewModel.resultJewelry }
        }
        GText { width: content.width; widget: (view.viewModel.resultJewelry as EnchantableItemEntry).name; font: Theme.bold; horizontalAlignment: Text.AlignHCenter; shrinkToFit: true }
        GButton { width: content.width; widget: view.viewModel.craft; text: qsTr("craft"); kind: "main" }
    }
}
