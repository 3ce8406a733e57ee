import Game.ui

/// An icon by the game's name for the thing ("ItemIcons/iron_bar") or by its own ("cog"). With a colour
/// it is flat, without one painted in the pigment that the thing is made of.
PaintedIcon {
    visible: !widget || widget.visible
}
