import Game.inventory

EquipmentSlotGrid {
    required property EquipmentFigure screen

    slotModel: screen.slotTiles
}
