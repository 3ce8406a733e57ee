import Game.inventory

EquipmentSlotGrid {
    required property EquipmentFigure screen

    places: screen.places
}
