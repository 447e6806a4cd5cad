#!/usr/bin/python3
"""Textures of built houses: outer walls, inner walls, roofs and doors.

Usage: facades.py FOLDER [NAME...]
A wall is one storey high and two bays wide, so it can show what belongs at a certain height or between two windows.  Pale
ones take their colour from the material.
"""
import sys

import numpy as np

from textures import U, V, clouds, colour, mix, noise, paint, pebbles, pieces, random, shade, step, write_all

FOLDER = 'houses'

STOREY, BAY = 3.2, 1.4                      # metres
HEIGHT = (1 - V) * STOREY                   # above the floor
FROM_POST = np.abs(U * 2 % 1 - .5) * BAY    # from the middle of the nearest thin column of the plan
FINE = .008                                 # metres over which an edge blends


def between(low, high, value, soft=FINE):
    return step(low - soft, low + soft, value) * step(high + soft, high - soft, value)


def with_band(wall, band):
    """Where the cornice runs, so that it is still there when the house is too far for it; on the ground this is the plinth."""
    wall = shade(wall, -.13 * step(.75, .05, HEIGHT) * (.4 + clouds(6, 3, 7)) - .10 * step(2.6, 2.95, HEIGHT))
    return mix(wall, band, 1 - between(.10, 2.95, HEIGHT))


def render(first='E6E0D4', second='F1ECE2'):
    return shade(mix(colour(first), colour(second), step(.3, .7, clouds(6))), -.035 * step(.60, .66, clouds(24, 3, 5)))


def stone_band():
    return paint('A9A394', 'B8B2A3', clouds(7), .08)


# ---------------------------------------------------------------- outer walls
def wall_render():
    return with_band(render(), stone_band())


def wall_timber():
    """Posts between the bays, rails below and above the windows, crosses in the parapet."""
    rails = np.maximum(between(.70, .85, HEIGHT), between(2.30, 2.44, HEIGHT))
    cross = np.abs(np.abs(HEIGHT - .40) - (BAY / 2 - FROM_POST) * .5)
    brace = np.abs(FROM_POST - (HEIGHT - 2.36) * .8)
    struts = np.maximum(step(.055, .045, cross) * (HEIGHT < .75), step(.065, .055, brace) * (HEIGHT > 2.4))
    timber = np.maximum.reduce([step(.105, .095, FROM_POST), rails, struts, 1 - between(.10, 2.95, HEIGHT)])
    return mix(render('E4D8BE', 'EFE6D0'), paint('5A3F2C', '6B4C35', clouds(12, 3, 3), .15), timber)


def wall_stone():
    number, on_stone, edge = pieces(5, 11, .37, .0035, .007)
    stones = shade(paint('A39A86', 'C2B8A0', number, .16), .13 * edge + .10 * (clouds(40, 2, 2) - .5))
    return with_band(mix(colour('857C6A'), stones, on_stone), stone_band())


def wall_brick():
    number, on_brick, edge = pieces(8, 26, .5, .0022, .003)
    return with_band(mix(colour('B3A48C'), shade(paint('A2533C', 'BE6E4F', number, .18), .14 * edge), on_brick), stone_band())


def wall_clay():
    """Smeared by hand; here and there the bricks show."""
    number, on_brick, edge = pieces(8, 22, .5, .003, .004)
    bricks = mix(colour('BBAE98'), shade(paint('D3C4AA', 'E0D3BC', number, .1), .10 * edge), on_brick)
    wall = shade(render('E9DFCC', 'F3EBDB'), .05 * (clouds(10, 3, 21) - .5))
    return with_band(mix(wall, bricks, step(.70, .73, clouds(4, 4, 14))), render('CFC2AA', 'D9CDB6'))


def wall_panels():
    """Cast concrete, two bays a panel."""
    wall = shade(render('DAD7CE', 'E6E3DA'), -.06 * step(.55, .8, clouds(20, 2, 3)) * step(1.6, 2.95, HEIGHT))
    joint = step(.016, .008, np.abs(U - .25) * 2 * BAY)
    return with_band(shade(wall, -.25 * joint - .12 * step(.86, .84, HEIGHT)), stone_band())


def wall_boards():
    number = random(np.floor(U * 14), np.zeros(U.shape))
    gap = step(.08, .03, np.minimum(U * 14 % 1, 1 - U * 14 % 1))
    boards = shade(paint('D2C9BB', 'E8E0D2', number, .12), .03 * np.sin(U * 520 + 9 * clouds(4, 3, 6) + number * 40) - .38 * gap)
    return with_band(boards, stone_band())


def ribs():
    wave = np.sin(U * 14 * 2 * np.pi)
    return shade(paint('D5D7D4', 'E2E3DF', clouds(5), .08), .09 * np.clip(wave * 2, -1, 1) - .05 * step(.8, 1, np.abs(wave)))


def wall_sheets():
    return with_band(shade(ribs(), -.2 * between(1.52, 1.54, HEIGHT)), stone_band())


# ---------------------------------------------------------------- inner walls
def with_skirting(wall, board='8A6644'):
    wall = shade(wall, -.16 * step(2.45, 2.8, HEIGHT) - .10 * step(.5, .1, HEIGHT))
    return mix(mix(wall, colour('F0EBE0'), step(2.72, 2.73, HEIGHT)), colour(board), step(.125, .115, HEIGHT))


def room_paper():
    """Stripes over a wooden dado."""
    paper = shade(render(), .045 * np.clip(np.sin(U * 16 * 2 * np.pi) * 4, -1, 1))
    gap = step(.08, .03, np.minimum(U * 20 % 1, 1 - U * 20 % 1))
    dado = shade(paint('B28E66', 'C09C72', random(np.floor(U * 20), np.zeros(U.shape)), .08), -.25 * gap)
    return with_skirting(mix(mix(paper, dado, step(.83, .82, HEIGHT)), colour('8A6644'), between(.78, .85, HEIGHT)))


def room_tiles():
    number, on_tile, edge = pieces(14, 16, 0, .0018, .003)
    tiles = mix(paint('E9EDEA', 'F5F7F3', number, .03), colour('7FA3A8'), between(1.2, 1.4, HEIGHT))
    tiles = mix(colour('B5B6AE'), shade(tiles, .05 * edge), on_tile)
    return with_skirting(mix(render(), tiles, step(1.61, 1.6, HEIGHT)), '9AA39F')


def room_paint():
    """Darker up to the shoulder, where people brush against it."""
    return with_skirting(shade(render(), -.22 * step(1.21, 1.2, HEIGHT) - .3 * between(1.2, 1.24, HEIGHT)), '77746B')


# ---------------------------------------------------------------- roofs, wood
def roof_slates():
    number, on_slate, edge = pieces(7, 9, .5, .003, .008)
    slates = shade(paint('C4C6C8', 'E2E3E2', number, .14), .10 * edge - .22 * step(.3, 0, V * 9 % 1))
    return mix(colour('74767A'), slates, on_slate)


def roof_sheets():
    return shade(ribs(), -.22 * step(.025, 0, V))


def wood_grain():
    """Eight boards, each as high as a step and darker under its upper edge: so stairs show their steps in any light."""
    grain = .02 * np.sin(V * 30 * 2 * np.pi + 9 * noise(4, 4))
    return shade(paint('DDD6CA', 'EAE4D9', clouds(4), .06), grain - .05 * step(.12, .2, V * 8 % 1) * step(.9, .2, V * 8 % 1))


# ---------------------------------------------------------------- doors: the hinges are on the left
def with_handle(door, metal='33302C'):
    plate = between(.87, .92, U, .004) * between(.45, .56, V, .003)
    lever = between(.77, .91, U, .004) * between(.478, .496, V, .003)
    return mix(mix(door, colour('6E6A62'), plate), colour(metal), lever)


def door_planks():
    gap = step(.07, .02, np.minimum(U * 6 % 1, 1 - U * 6 % 1))
    planks = shade(paint('D5CDBF', 'E8E1D4', random(np.floor(U * 6), np.zeros(U.shape)), .12), -.4 * gap)
    straps = np.maximum(between(.16, .19, V, .003), between(.80, .83, V, .003)) * (U < .62)
    return with_handle(mix(planks, colour('4A4642'), straps))


def door_panels():
    def panels(margin):
        columns = np.maximum(between(.13 + margin, .46 - margin, U, .004), between(.54 + margin, .85 - margin, U, .004))
        inset = margin / 2
        return columns * np.maximum(between(.08 + inset, .44 - inset, V, .002), between(.57 + inset, .89 - inset, V, .002))
    return with_handle(shade(render(), -.28 * panels(0) + .22 * panels(.03)), 'C9A24B')


def door_steel():
    slots = between(.3, .7, U, .004) * between(.12, .24, V, .002) * (V * 40 % 1 < .5)
    rim = 1 - between(.06, .95, U, .004) * between(.035, .84, V, .002)
    number, from_edge = pebbles(30, 3)
    return with_handle(shade(render('D8DAD6', 'E2E3DF'), -.5 * slots - .15 * rim - .1 * (number > .96) * step(.1, .3, from_edge)))


def wall_socket():
    """Two outlets on a plate that is half again as high as wide."""
    x, y = U - .5, (np.abs(V - .5) - .22) * 1.5
    well, pins = step(.30, .27, np.hypot(x, y)), step(.06, .04, np.hypot(np.abs(x) - .12, y))
    return mix(mix(colour('EEEAE0'), colour('CFCABD'), well), colour('2A2826'), pins)


ASSETS = {'Wall_Render': wall_render, 'Wall_Timber': wall_timber, 'Wall_Stone': wall_stone, 'Wall_Brick': wall_brick,
          'Wall_Clay': wall_clay, 'Wall_Panels': wall_panels, 'Wall_Boards': wall_boards, 'Wall_Sheets': wall_sheets,
          'Room_Paper': room_paper, 'Room_Tiles': room_tiles, 'Room_Paint': room_paint, 'Room_Plain': render,
          'Roof_Slates': roof_slates, 'Roof_Sheets': roof_sheets, 'Wood_Grain': wood_grain,
          'Door_Planks': door_planks, 'Door_Panels': door_panels, 'Door_Steel': door_steel, 'Wall_Socket': wall_socket}

if __name__ == '__main__':
    write_all(ASSETS, *sys.argv[1:])
