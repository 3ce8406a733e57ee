import QtQuick
import Game.player
import Game.ui

GPressable {
    id: view
    required property SkillProgressEntry screen

    widget: screen.tile
    Accessible.name: Theme.spoken([text, screen.level.text, screen.experience.text])

    background: GPlank {
        face: view.showHovered ? Theme.hover : Theme.raised
        edge: Theme.line
        edgeWidth: 1
        radius: Theme.tileRadius
        depth: view.showPressed ? 0 : Theme.depth
        sunk: view.showPressed ? 2 : 0
    }
    GFocusRing { visible: view.showFocus; around: Theme.tileRadius }

    GIcon { x: 8; y: 8; name: view.icon.name; size: 30; pigment: "honey" }
    GText { x: 46; y: 5; width: view.width - x - 4; text: view.text; font: Theme.bold; fontSizeMode: Text.HorizontalFit; Accessible.ignored: true }
    GText { x: 46; y: 24; width: view.width - x - 4; widget: view.screen.level; font: Theme.noteBold; tone: Theme.info; Accessible.ignored: true }
    GBar { x: 10; y: view.height - 13; width: view.width - 20; height: 6; kind: "experience"; widget: view.screen.progress; Accessible.ignored: true }
}
