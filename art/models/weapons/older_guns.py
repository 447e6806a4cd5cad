"""The pistol of the older view model: the service pistol, with a slide that moves."""
from kit.asset import Asset
from models.weapons.small_guns import WEAPON, pistol

FOLDER = 'weapons'


def pistol_with_slide():
    model = pistol()
    model.part('Slide', (0, 0, 0))
    for face in model.faces:
        if all(model.points[corner].y > .0419 and -.0551 < model.points[corner].z < .1571 for corner in face.corners):
            face.part = 'Slide'
    return model


ASSETS = {'Older_Pistol': Asset(pistol_with_slide, WEAPON)}
