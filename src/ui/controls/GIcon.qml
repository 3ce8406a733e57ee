import Game.ui

/// An icon, selected by a name from the game data ("ItemIcons/iron_bar") or by its file name ("cog"). With a colour, it
/// is drawn in that colour only; without one, in its own colours.
PaintedIcon {
    visible: !widget || widget.visible
}
