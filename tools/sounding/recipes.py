"""Every sound of the game, by its path in content/sounds."""
from .lobby import LOBBY_SOUNDS
from .notices import NOTICE_SOUNDS
from .synth import *


def thud(seconds, pitch):
    return struck(tone(seconds, (pitch, pitch * 0.4)))


def burst(seconds, pitch):
    return struck(low(noise(seconds), pitch))


def ring(seconds, pitch):
    """Metal: its overtones are out of tune."""
    return mix(*((1 / (n + 1), struck(tone(seconds / (1 + n / 2), pitch * over)))
                 for n, over in enumerate((1, 1.59, 2.31, 2.92))))


def clack(pitch):
    return mix((1, struck(band(noise(0.05), pitch))), (0.4, ring(0.09, pitch * 0.8)))


def rush(seconds, pitch, peak=0.5):
    return swell(band(noise(seconds), pitch, 1.2), peak)


def shot(seconds, body, crack):
    bang = mix((1, burst(0.07, crack)), (0.9, thud(seconds * 0.4, body)), (0.7, burst(seconds * 0.5, (crack / 2, 300))))
    return mix((1, driven(bang, 3)), (0.2, later(0.05, struck(low(noise(seconds), (1200, 200)), 0.03))))


def blast(seconds, body):
    rumble = trembling(burst(seconds, (900, 70)), 11, 0.35)
    return driven(mix((0.7, burst(0.15, 5000)), (1, thud(seconds * 0.5, body)), (1, rumble)), 2.5)


def cry(seconds, pitch, vowel):
    voice = tone(seconds, (pitch * 1.15, pitch * 0.75), saw)
    mouth = mix((1, band(voice, vowel[0], 5)), (0.6, band(voice, vowel[1], 6)), (0.15, band(noise(seconds), 1800)))
    return swell(mouth, 0.15)


def chime(*pitches):
    return mix(*((1, later(0.09 * n, struck(tone(0.5, pitch), 0.005))) for n, pitch in enumerate(pitches)))


def motor(seconds, pitch, beat):
    drone = low(mix((1, tone(seconds, pitch, saw)), (0.7, tone(seconds, pitch * 1.5 + 1, saw))), pitch * 7)
    return mix((1, trembling(drone, beat, 0.45)), (0.35, low(noise(seconds), 900)))


def reloading(seconds, pitch):
    return mix((0.7, clack(pitch)), (0.25, later(0.08, rush(0.25, pitch * 0.8))),
               (1, later(seconds * 0.55, clack(pitch * 0.6))), (0.7, later(seconds * 0.85, clack(pitch * 1.2))),
               (0.9, later(seconds, clack(pitch * 0.8))))


def stomp(seconds):
    return mix((1, driven(thud(seconds, 75), 2)), (0.35, ring(seconds * 0.7, 170)), (0.4, burst(0.2, 700)))


AH, UH, EH = (750, 1200), (560, 1000), (580, 1800)

BATTLE = {
    "footstep": lambda: mix((1, thud(0.1, 130)), (0.6, burst(0.09, 1400)), (0.3, later(0.05, burst(0.08, 2600)))),
    "bullet_hit": lambda: mix((1, burst(0.08, 4500)), (0.7, thud(0.1, 260)), (0.2, struck(tone(0.2, (3200, 1500))))),
    "door_open": lambda: mix((1, clack(1500)), (0.4, later(0.06, swell(band(tone(0.4, (85, 140), saw), 900, 6))))),
    "door_close": lambda: mix((0.25, rush(0.2, 500, 0.9)), (1, later(0.18, thud(0.25, 120))),
                              (0.6, later(0.2, clack(1300)))),
    "open_parachute": lambda: mix((0.6, trembling(rush(0.5, (500, 1600), 0.8), 24, 0.6)),
                                  (1, later(0.38, burst(0.5, (900, 150))))),
    "land": lambda: mix((1, thud(0.25, 100)), (0.7, burst(0.2, 900)), (0.3, later(0.08, rush(0.2, 2200, 0.2)))),
    "explosion": lambda: blast(1.8, 80),
    "man_hurt_1": lambda: cry(0.28, 135, UH),
    "man_hurt_2": lambda: cry(0.36, 150, AH),
    "man_hurt_3": lambda: cry(0.24, 125, EH),
    "woman_hurt_1": lambda: cry(0.28, 270, UH),
    "woman_hurt_2": lambda: cry(0.36, 300, AH),
    "woman_hurt_3": lambda: cry(0.24, 255, EH),
    "titan_repair": lambda: mix((0.5, clack(900)), (1, later(0.08, chime(392, 494, 587)))),
    "titan_drop": lambda: mix((0.6, rush(1.3, (2400, 300), 0.9)), (1, later(1.15, blast(1.4, 60))),
                              (0.6, later(1.15, stomp(0.9)))),
    "titan_energy": lambda: mix((0.4, swell(tone(0.4, (220, 880)))), (1, later(0.2, chime(659, 880, 1319)))),
    "titan_explosion": lambda: mix((0.7, blast(0.9, 110)), (1, later(0.3, blast(2.4, 55))),
                                   (0.15, later(0.9, ring(0.8, 310)))),
    "titan_walk": lambda: mix((1, stomp(0.6)), (0.12, later(0.2, swell(low(tone(0.35, (260, 420), saw), 1200))))),
    "silencer": lambda: mix((1, struck(band(noise(0.12), (2200, 700)))), (0.5, thud(0.08, 220)), (0.3, clack(2400))),
    "rifle_shot": lambda: shot(0.5, 150, 7000),
    "pistol_shot": lambda: shot(0.35, 230, 8000),
    "shotgun_shot": lambda: mix((1, shot(0.8, 105, 4500)), (0.2, later(0.45, clack(1100))),
                                (0.25, later(0.6, clack(1500)))),
    "sniper_shot": lambda: shot(1.4, 120, 9000),
    "cannon_shot": lambda: mix((1, shot(0.9, 80, 3500)), (0.2, ring(0.4, 240))),
    "charged_shot": lambda: mix((1, shot(1.0, 90, 6000)), (0.5, struck(low(tone(0.6, (1800, 90), saw), 4000)))),
    "rifle_reload": lambda: reloading(1.3, 2000),
    "cannon_reload": lambda: mix((1, reloading(1.5, 650)), (0.3, swell(low(tone(1.2, (110, 190), saw), 800)))),
    "weapon_draw": lambda: mix((0.4, rush(0.22, (900, 2400))), (1, later(0.2, clack(2100)))),
    "shell_in": lambda: mix((0.4, rush(0.1, 2600)), (1, later(0.09, clack(1400)))),
    "missile_launch": lambda: mix((1, thud(0.25, 140)), (0.9, rush(1.0, (2600, 600), 0.08))),
    "charge": lambda: swell(trembling(low(tone(1.2, (110, 880), saw), (500, 4000)), 18, 0.4), 0.92),
    "flame": lambda: mix((1, trembling(swell(low(noise(0.9), 600), 0.15), 17, 0.4)), (0.3, rush(0.9, 2800, 0.15))),
    "mortar_shot": lambda: mix((1, thud(0.4, 95)), (0.5, burst(0.25, 900)), (0.25, later(0.1, rush(0.6, (900, 300))))),
    "beam": lambda: mix((1, trembling(swell(low(tone(1, (220, 222), saw), 1500), 0.1), 30, 0.3)),
                        (0.25, swell(tone(1, 880), 0.1)), (0.15, rush(1, 3200, 0.1))),
    "grenade_bounce": lambda: mix((1, ring(0.2, 950)), (0.8, thud(0.08, 240))),
    "flash": lambda: mix((1, shot(0.4, 200, 9500)), (0.12, later(0.05, swell(tone(1.4, 3400), 0.05)))),
    "smoke": lambda: mix((1, thud(0.12, 300)), (0.6, rush(1.8, (4200, 2400), 0.05))),
}

# By the ground. Each is made three times, a little higher or lower.
STEPS = {
    "grass": lambda by: mix((0.7, thud(0.1, 105 * by)), (0.5, rush(0.16, 3200 * by, 0.2))),
    "hard": lambda by: mix((1, thud(0.07, 170 * by)), (0.8, burst(0.04, 3000 * by)),
                           (0.35, later(0.045, burst(0.04, 4200 * by)))),
    "sand": lambda by: mix((0.4, thud(0.1, 85 * by)), (0.8, trembling(rush(0.22, 1400 * by, 0.3), 60, 0.6))),
}

SOUNDS = {
    **{f"Battle/step_{ground}_{n}": lambda recipe=recipe, by=by: once(recipe(by))
       for ground, recipe in STEPS.items() for n, by in enumerate((0.9, 1, 1.12), 1)},
    **{f"Battle/{name}": lambda recipe=recipe: once(recipe()) for name, recipe in BATTLE.items()},
    **NOTICE_SOUNDS,
    **LOBBY_SOUNDS,
    "Battle/airplane": lambda: looping(motor(2.5, 62, 16)),
    "Battle/motor": lambda: looping(motor(1.5, 44, 22)),
    "Battle/wind": lambda: looping(mix((1, trembling(low(noise(3.5), 420), 1 / 3, 0.4)),
                                       (0.4, trembling(band(noise(3.5), 1100, 3), 2 / 3, 0.7)))),
    "Exporter/Common/UISound/button": lambda: once(mix((1, struck(tone(0.07, (760, 1020)))), (0.2, burst(0.02, 5000))),
                                                   0.45),
}
