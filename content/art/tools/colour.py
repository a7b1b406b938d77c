"""Colours for all scripts, inside Blender and outside: hex texts, soft steps and the one look of the game."""
import numpy as np

EXPO = 1.5  # stops kept free above white while rendering


def hexc(text):
    return np.array([int(text[i : i + 2], 16) for i in (1, 3, 5)], np.float32) / 255


def step(x, a, b):
    t = np.clip((x - a) / (b - a), 0, 1)
    return t * t * (3 - 2 * t)


def grade(rgb, sat=1.06, contrast=0.16, knee=0.55):
    """The one look of the game: highlights roll off softly, slight S-curve, a little more colour."""
    x = (
        np.where(rgb <= 0.04045, rgb / 12.92, ((rgb + 0.055) / 1.055) ** 2.4) * 2**EXPO
    )  # back to scene light
    x = np.where(x < knee, x, knee + (1 - knee) * (1 - np.exp(-(x - knee) / (1 - knee) * 0.8)))
    x = np.where(x <= 0.0031308, x * 12.92, 1.055 * np.maximum(x, 1e-6) ** (1 / 2.4) - 0.055)
    x = x * (1 - contrast) + contrast * (x * x * (3 - 2 * x))
    l = (x @ np.array([0.3, 0.59, 0.11], np.float32))[..., None]
    return np.clip(l + (x - l) * sat, 0, 1)
