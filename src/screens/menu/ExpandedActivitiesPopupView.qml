pragma ComponentBehavior: Bound
import QtQuick
import Game.menu
import Game.ui

GPopup {
    id: view
    required property ExpandedActivitiesPopup viewModel

    popup: viewModel
    caption: qsTr("all_activities")
    frameWidth: 760
    firstFocus: {
        if (Theme.phone) // On a phone, focusing the selected page would scroll to it.
            return null
        for (let i = 0; i < cards.count; ++i) {
            const card = cards.itemAt(i) as GChoice
            if (card?.selected)
                return card
        }
        return null
    }

    Flow {
        spacing: Theme.gap

        Repeater {
            id: cards
            model: view.viewModel.navigationButtons
            GChoice {
                required property NavigationTab row
                widget: row.button
                text: row.name.text
                card: true
                width: 112
            }
        }
    }
}
