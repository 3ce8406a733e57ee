pragma ComponentBehavior: Bound
import QtQuick
import Game.clan
import Game.ui

/// Filters on the left, results on the right.
GPopup {
    id: view
    required property ClanSearchPopup screen

    popup: screen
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

                    GField { width: filters.availableWidth - find.width - Theme.gap; widget: view.screen.clanName; placeholderText: qsTr("clan_name") }
                    GButton { id: find; widget: view.screen.find; kind: "icon"; icon.name: "search"; text: qsTr("find_clan") }
                }
                GText { width: filters.availableWidth; topPadding: Theme.gap; widget: view.screen.minimumActivityText; font: Theme.small; wrapMode: Text.Wrap }
                GSlider { width: filters.availableWidth; height: 32; widget: view.screen.minimumActivity; label: view.screen.minimumActivityText.text }
                GText { width: filters.availableWidth; widget: view.screen.minimumLevelText; font: Theme.small; wrapMode: Text.Wrap }
                GSlider { width: filters.availableWidth; height: 32; widget: view.screen.minimumLevel; label: view.screen.minimumLevelText.text }
                GText { width: filters.availableWidth; widget: view.screen.maximumLevelText; font: Theme.small; wrapMode: Text.Wrap }
                GSlider { width: filters.availableWidth; height: 32; widget: view.screen.maximumLevel; label: view.screen.maximumLevelText.text }
                GField { width: filters.availableWidth; widget: view.screen.language; label: qsTr("language") }
                GText { topPadding: Theme.gap; text: qsTr("category"); font: Theme.smallBold }
                GDropDown { width: filters.availableWidth; widget: view.screen.category; Accessible.name: qsTr("category") }
                GToggle { width: filters.availableWidth; widget: view.screen.recruiting; text: qsTr("only_recruiting_clans") }
            }
        }
        GButton { id: search; anchors.bottom: parent.bottom; width: filters.width; widget: view.screen.search; kind: "main"; text: qsTr("search") }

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
                model: view.screen.results
                Accessible.name: qsTr("clans_found")
            }
        }
    }
}
