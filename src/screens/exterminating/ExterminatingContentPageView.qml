pragma ComponentBehavior: Bound
import QtQuick
import Game.exterminating
import Game.skilling
import Game.ui

GPage {
    id: view
    required property ExterminatingContentPage viewModel
    // Without this cast, `qmllint` does not find the properties that `ExterminatingContentPage` inherits from
    // `SkillingContentPage`.
    readonly property SkillingContentPage skillPage: viewModel as SkillingContentPage

    readonly property int columns: Math.max(1, Math.min(4, experts.count, Math.floor(width / 320)))

    page: skillPage
    emptyHeight: scroll.height - scroll.contentHeight - Theme.groupGap
    header { level: view.skillPage.level.text; experience: view.skillPage.experience.text; progress: view.skillPage.progress }

    GButton {
        id: shop
        anchors.right: parent.right
        height: 56
        widget: view.viewModel.shop
        text: qsTr("exterminating_shop")
        icon.name: "shop"
    }
    GRow {
        id: assignment
        width: shop.x - Theme.gap
        height: 56
        widget: view.viewModel.assignment
        text: qsTr("current_assignment")
        note: view.viewModel.assignment.text
        background: GSurface {
            fillColor: !assignment.enabled ? Theme.disabledFill : assignment.showHovered ? Theme.hover : Theme.raised
            borderColor: assignment.enabled ? Theme.line : Theme.disabledLine
            borderWidth: 1
            radius: Theme.tileRadius
            undersideHeight: assignment.enabled && !assignment.showPressed ? Theme.undersideHeight : 0
            gloss: assignment.enabled
        }
    }
    GScroll {
        id: scroll
        anchors { fill: parent; topMargin: assignment.height + Theme.gap }

        Grid {
            id: tiles
            columns: view.columns
            spacing: Theme.gap

            Repeater {
                id: experts
                model: view.viewModel.experts
                RowLayer { width: Math.floor((tiles.width + tiles.spacing) / view.columns) - tiles.spacing }
            }
        }
    }
}
