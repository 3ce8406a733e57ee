import QtQuick
import Game.player
import Game.ui

GPressable {
    id: view
    required property SkillProgressEntry viewModel

    readonly property bool narrow: width < 130 ///< uses smaller margins on a small phone

    widget: viewModel.tile
    Accessible.name: Theme.accessibleName([text, viewModel.level.text, viewModel.experience.text])

    background: GSurface {
        fillColor: view.showHovered ? Theme.hover : Theme.raised
        borderColor: Theme.line
        borderWidth: 1
        radius: Theme.tileRadius
        undersideHeight: view.showPressed ? 0 : Theme.undersideHeight
        pressDepth: view.showPressed ? 2 : 0
    }
    GFocusRing { visible: view.showFocus; cornerRadius: Theme.tileRadius }

    GIcon { id: picture; x: view.narrow ? 4 : 8; y: view.narrow ? 12 : 8; name: view.icon.name; size: view.narrow ? 22 : 30; iconPalette: "honey" }
    GText { id: label; x: picture.x + picture.width + (view.narrow ? 3 : 8); y: 5; width: view.width - x - (view.narrow ? 2 : 4); text: view.text; font: Theme.bold; fontSizeMode: Text.HorizontalFit; readAloud: false }
    GText { x: label.x; y: 24; width: label.width; widget: view.viewModel.level; font: Theme.noteBold; textColor: Theme.info; readAloud: false }
    GBar { x: 10; y: view.height - 13; width: view.width - 20; height: 6; kind: "experience"; widget: view.viewModel.progress; Accessible.ignored: true }
}
