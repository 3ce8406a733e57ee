pragma ComponentBehavior: Bound
import QtQuick
import Game.market
import Game.ui

Item {
    id: view
    required property PlayerMarketSearch viewModel

    component PriceList: Column {
        id: priceList
        property string heading
        property string emptyText
        property alias prices: rows.model

        spacing: 6

        GText { width: parent.width; text: priceList.heading; font: Theme.bold; textColor: Theme.muted }
        Repeater {
            id: rows
            RowLayer { width: priceList.width }
        }
        GText { width: parent.width; visible: rows.count === 0; text: priceList.emptyText; textColor: Theme.muted; wrapMode: Text.Wrap }
    }

    GButton { id: back; widget: view.viewModel.back; kind: "icon"; icon.name: "back"; text: qsTr("back") }
    ViewLayer {
        id: suggestions
        anchors { left: back.right; leftMargin: 8; top: parent.top; bottom: parent.bottom }
        width: Math.floor(parent.width * 0.36) - x
        viewModel: view.viewModel.suggestions
    }
    GScroll {
        anchors { left: suggestions.right; leftMargin: 24; right: parent.right; top: parent.top; bottom: parent.bottom }

        Column {
            id: priceDetails
            spacing: 12

            Row {
                width: parent.width
                height: 44
                spacing: 12

                GIcon { anchors.verticalCenter: parent.verticalCenter; widget: view.viewModel.item; size: 40; color: "transparent" }
                GText { width: parent.width - x - info.width - 12; height: parent.height; widget: view.viewModel.item; font: Theme.largeBold; shrinkToFit: true; verticalAlignment: Text.AlignVCenter }
                GButton { id: info; widget: view.viewModel.itemInfo; kind: "icon"; icon.name: "info"; text: qsTr("item_information") }
            }
            Grid {
                visible: view.viewModel.details.visible
                width: parent.width
                columns: 2
                columnSpacing: Theme.groupGap
                rowSpacing: 4

                GText { widget: view.viewModel.averageOfDay; textColor: Theme.secondaryText }
                GText { widget: view.viewModel.recentVolume; textColor: Theme.secondaryText }
                GText { widget: view.viewModel.averageOfWeek; textColor: Theme.secondaryText }
                GText { widget: view.viewModel.averageOfMonth; textColor: Theme.secondaryText }
            }
            Row {
                visible: view.viewModel.details.visible
                spacing: Theme.groupGap

                PriceList { width: (priceDetails.width - Theme.groupGap) / 2; heading: qsTr("others_buy"); emptyText: qsTr("nobody_buys"); prices: view.viewModel.buyPrices }
                PriceList { width: (priceDetails.width - Theme.groupGap) / 2; heading: qsTr("others_sell"); emptyText: qsTr("nobody_sells"); prices: view.viewModel.sellPrices }
            }
        }
    }
}
