pragma ComponentBehavior: Bound
import QtQuick
import Game.raids
import Game.ui

GSelectable {
    id: view
    required property RaidTaskSelectionEntry screen

    widget: screen.button
    selected: screen.chosen.visible
    implicitHeight: Math.max(64, costs.y + costs.height + 10)
    Accessible.name: Theme.spoken([text, screen.level.text])

    background: GPlank {
        face: view.selected ? Theme.lit : view.showHovered ? Theme.hover : Theme.raised
        lip: view.selected ? Theme.litLip : Theme.deep
        edge: view.selected ? Theme.lamp : Theme.line
        edgeWidth: view.selected ? 2 : 1
        radius: Theme.tileRadius
        depth: view.showPressed ? 0 : Theme.depth
    }
    GFocusRing { visible: view.showFocus; around: Theme.tileRadius }
    GIcon { x: 12; y: 10; widget: view.screen.button; size: 42 }
    GText { x: 66; y: 10; width: parent.width - x - 12; text: view.text; font: Theme.bold; fitted: true; maximumLineCount: 1; spoken: false }
    GText { x: 66; y: 31; widget: view.screen.level; font: Theme.note; spoken: false }
    Column {
        id: costs
        x: 66
        y: 50
        width: parent.width - x - 12

        Repeater {
            model: view.screen.costs
            RowLayer { width: costs.width }
        }
    }
}
