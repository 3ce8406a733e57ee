pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Layouts
import Game.market
import Game.ui

Item {
    id: view
    required property PlayerMarketOffer viewModel

    component StepButton: GButton { Layout.preferredWidth: 56; Layout.minimumWidth: implicitContentWidth + 12; Layout.fillWidth: true; Layout.maximumWidth: 90 }
    // The last button in a row is wider, because it contains a word instead of a number.
    component WordButton: StepButton { Layout.preferredWidth: Math.max(56, guidePrice.implicitWidth) }
    component NumberField: GField { replaceOnInput: true; Layout.preferredWidth: 130; Layout.minimumWidth: 90; Layout.fillWidth: true; Layout.maximumWidth: 130 }

    Item {
        id: itemPanel
        width: Math.floor(parent.width * 0.42)
        height: parent.height

        Column {
            y: 56
            width: parent.width
            spacing: 12

            Row {
                width: parent.width
                spacing: 12

                GSurface {
                    width: 60
                    height: 60
                    topColor: Theme.slotTop
                    bottomColor: Theme.slotBottom
                    borderColor: Theme.line
                    borderWidth: 1
                    undersideHeight: 0
                    gloss: false

                    GIcon { anchors.centerIn: parent; widget: view.viewModel.item; size: 44; color: "transparent" }
                }
                GText { width: parent.width - x - info.width - 12; height: 60; widget: view.viewModel.item; font: Theme.largeBold; shrinkToFit: true; verticalAlignment: Text.AlignVCenter }
                GButton { id: info; y: 8; widget: view.viewModel.itemInfo; kind: "icon"; icon.name: "info"; text: qsTr("item_information") }
            }
            GText { width: parent.width; widget: view.viewModel.guidePriceText; textColor: Theme.secondaryText; wrapMode: Text.Wrap }
            GButton { widget: view.viewModel.priceInfo; icon.name: "price"; text: qsTr("price_information") }
        }
        ViewLayer {
            anchors.fill: parent
            viewModel: view.viewModel.suggestions
            onLoaded: (item as ItemSuggestionPanelView).hint = Qt.binding(() => Theme.plainText(view.viewModel.searchHint.text))
        }
    }
    ColumnLayout {
        anchors { left: itemPanel.right; leftMargin: 24; right: parent.right; top: parent.top }
        spacing: 12

        RowLayout {
            spacing: Theme.gap

            NumberField { widget: view.viewModel.quantity; label: qsTr("amount") }
            RowLayout {
                spacing: Theme.gap
                Layout.alignment: Qt.AlignBottom

                StepButton { widget: view.viewModel.minusTen; text: "−10" }
                StepButton { widget: view.viewModel.minusOne; text: "−1" }
                StepButton { widget: view.viewModel.plusOne; text: "+1" }
                StepButton { widget: view.viewModel.plusTen; text: "+10" }
                WordButton { widget: view.viewModel.maximum; text: qsTr("max") }
            }
        }
        RowLayout {
            spacing: Theme.gap

            NumberField { widget: view.viewModel.price; label: qsTr("price_of_one") }
            RowLayout {
                spacing: Theme.gap
                Layout.alignment: Qt.AlignBottom

                StepButton { widget: view.viewModel.decrementByFivePercentage; text: qsTr("percentage").replace("{0}", "−5") }
                StepButton { widget: view.viewModel.decrement; text: "−1" }
                StepButton { widget: view.viewModel.increment; text: "+1" }
                StepButton { widget: view.viewModel.incrementByFivePercentage; text: qsTr("percentage").replace("{0}", "+5") }
                WordButton { id: guidePrice; widget: view.viewModel.guidePrice; text: qsTr("guide_price") }
            }
        }
        GText { widget: view.viewModel.total; font: Theme.largeBold; shrinkToFit: true; Layout.fillWidth: true; Layout.minimumHeight: 24 }
        RowLayout {
            spacing: Theme.gap

            GText { text: qsTr("you_have"); textColor: Theme.muted }
            GIcon { name: "gold"; size: 20 }
            GText { widget: view.viewModel.ownedGold; font: Theme.bold }
            GIcon { visible: view.viewModel.ownedAmount.visible; name: view.viewModel.item.icon; iconPalette: view.viewModel.item.iconPalette; size: 20; Layout.leftMargin: Theme.gap }
            GText { widget: view.viewModel.ownedAmount; font: Theme.bold }
        }
        GActions {
            Layout.fillWidth: true
            back.widget: view.viewModel.abort
            action.widget: view.viewModel.confirm
        }
    }
}
