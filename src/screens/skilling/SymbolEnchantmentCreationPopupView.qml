pragma ComponentBehavior: Bound
import QtQuick
import Game.items
import Game.skilling
import Game.ui

GPopup {
    id: view
    required property SymbolEnchantmentCreationPopup screen

    component Sign: GIcon {
        anchors.verticalCenter: parent.verticalCenter
        size: 20
        color: Theme.muted
    }

    popup: screen
    title: screen.titleText

    Column {
        id: content
        spacing: Theme.groupGap

        GText { width: content.width; text: qsTr("choose_jewellery_for_symbol"); textColor: Theme.secondaryText; wrapMode: Text.Wrap }
        Flow {
            width: content.width
            spacing: Theme.gap

            Repeater {
                model: view.screen.candidates
                RowLayer {}
            }
        }
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 12

            ScreenLayer { screen: view.screen.usedJewelry }
            Sign { name: "plus" }
            ScreenLayer { screen: view.screen.usedSymbol }
            Sign { name: "chevron-right" }
            ScreenLayer { screen: view.screen.resultJewelry }
        }
        GText { width: content.width; widget: (view.screen.resultJewelry as EnchantableItemEntry).name; font: Theme.bold; horizontalAlignment: Text.AlignHCenter; shrinkToFit: true }
        GButton { width: content.width; widget: view.screen.craft; text: qsTr("craft"); kind: "main" }
    }
}
