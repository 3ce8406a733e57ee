pragma ComponentBehavior: Bound
import QtQuick
import Game.clan
import Game.ui

/// Filters on the left, results on the right.
GPopup {
    id: view
    required property ClanSearchPopup viewModel

    popup: viewModel
    frameWidth: 960
    caption: qsTr("recruitment_centre")

    Item {
        id: content
        implicitHeight: Math.min(view.maxContentHeight, 530)

        GScroll {
            id: filters
            width: 256
            height: parent.height - search.height - Theme.gap

            Column {
                spacing: 4

                Row {
                    spacing: Theme.gap

                    GField { width: filters.availableWidth - find.width - Theme.gap; widget: view.viewModel.clanName; placeholderText: qsTr("clan_name") }
                    GButton { id: find; widget: view.viewModel.find; kind: "icon"; icon.name: "search"; text: qsTr("find_clan") }
                }
                GText { width: filters.availableWidth; topPadding: Theme.gap; widget: view.viewModel.minimumActivityText; font: Theme.small; wrapMode: Text.Wrap }
                GSlider { width: filters.availableWidth; height: 32; widget: view.viewModel.minimumActivity; label: view.viewModel.minimumActivityText.text }
                GText { width: filters.availableWidth; widget: view.viewModel.minimumLevelText; font: Theme.small; wrapMode: Text.Wrap }
                GSlider { width: filters.availableWidth; height: 32; widget: view.viewModel.minimumLevel; label: view.viewModel.minimumLevelText.text }
                GText { width: filters.availableWidth; widget: view.viewModel.maximumLevelText; font: Theme.small; wrapMode: Text.Wrap }
                GSlider { width: filters.availableWidth; height: 32; widget: view.viewModel.maximumLevel; label: view.viewModel.maximumLevelText.text }
                GField { width: filters.availableWidth; widget: view.viewModel.language; label: qsTr("language") }
                GText { topPadding: Theme.gap; text: qsTr("category"); font: Theme.smallBold }
                GDropDown { width: filters.availableWidth; widget: view.viewModel.category; Accessible.name: qsTr("category") }
                GToggle { width: filters.availableWidth; widget: view.viewModel.recruiting; text: qsTr("only_recruiting_clans") }
            }
        }
        GButton { id: search; anchors.bottom: parent.bottom; width: filters.width; widget: view.viewModel.search; kind: "main"; text: qsTr("search") }

        Item {
            x: filters.width + 24
            width: parent.width - x
            height: parent.height

            ClanColumns {
                id: headings
                anchors { right: parent.right; rightMargin: results.width - results.availableWidth }
                height: 40
                font: Theme.noteBold
                textColor: Theme.muted
                texts: [qsTr("activity"), qsTr("members"), qsTr("minimum_total_level"), qsTr("language"), qsTr("recruiting"), qsTr("category")]
            }
            GList {
                id: results
                y: headings.height
                width: parent.width
                height: parent.height - y
                delegate: RowLayer { width: results.availableWidth }
                model: view.viewModel.results
                Accessible.name: qsTr("clans_found")
            }
        }
    }
}
