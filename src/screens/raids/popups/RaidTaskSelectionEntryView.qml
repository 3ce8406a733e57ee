pragma ComponentBehavior: Bound
import QtQuick
import Game.raids
import Game.ui

GSelectable {
    id: view
    required property RaidTaskSelectionEntry viewModel

    widget: viewModel.button
    selected: viewModel.chosen.visible
    implicitHeight: Math.max(64, costs.y + costs.height + 10)
    Accessible.name: Theme.accessibleName([text, viewModel.level.text])

    background: GSurface {
        fillColor: view.selected ? Theme.activeFill : view.showHovered ? Theme.hover : Theme.raised
        undersideColor: view.selected ? Theme.activeUnderside : Theme.darkest
        borderColor: view.selected ? Theme.accent : Theme.line
        borderWidth: view.selected ? 2 : 1
        radius: Theme.tileRadius
        undersideHeight: view.showPressed ? 0 : Theme.undersideHeight
    }
    GFocusRing { visible: view.showFocus; cornerRadius: Theme.tileRadius }
    GIcon { x: 12; y: 10; widget: view.viewModel.button; size: 42 }
    GText { x: 66; y: 10; width: parent.width - x - 12; text: view.text; font: Theme.bold; shrinkToFit: true; maximumLineCount: 1; readAloud: false }
    GText { x: 66; y: 31; widget: view.viewModel.level; font: Theme.note; readAloud: false }
    Column {
        id: costs
        x: 66
        y: 50
        width: parent.width - x - 12

        Repeater {
            model: view.viewModel.costs
            RowLayer { width: costs.width }
        }
    }
}
