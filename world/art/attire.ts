import { ellipse, mirrored, outlined, withoutOutline } from './beasts';

// Changes the clothes on the icons of people, so that they fit this world: guards get helmets instead of bearskin hats,
// and heroes get headbands and horns instead of masks. The coordinates are those of the icons, which are 32 units wide
// and high.

const STEEL = '#c9d3e8';
const SHADE = '#8a98b8';
const GOLD = '#f2bd4c';

const eyes = mirrored(
  withoutOutline('#ffffff', 'M12.1 10.35Q12.5 9.1 13.6 9.1Q14.8 9.2 15 10.5Q13.6 10.8 12.1 10.35Z') +
    withoutOutline('#7d4533', ellipse(13.75, 10.02, 0.78, 0.66)) +
    withoutOutline('#000000', ellipse(13.8, 10.02, 0.42)) +
    withoutOutline('#ffffff', ellipse(13.55, 9.8, 0.16)),
);
const brows = (color: string) => mirrored(withoutOutline(color, 'M11.8 8.9Q13 7.9 15 8.7L14.9 9.15Q13.1 8.6 12 9.3Z'));
const pauldrons = mirrored(
  outlined(SHADE, 'M2.9 23.4Q4.4 17.4 9.8 16.6Q12.2 18.6 11 22.6Q7 21.2 2.9 23.4Z') +
    outlined(STEEL, 'M4.4 20.4Q6 17.2 9.8 16.6Q11.6 17.8 11.4 20.2Q7.6 18.8 4.4 20.4Z'),
);

/**
 * Replaces a shape in the SVG elements of an icon, or removes it. Throws an error if the icon does not contain the
 * shape.
 */
function replaceShape(icon: string, shape: RegExp, replacement = ''): string {
  if (!shape.test(icon))
    throw new Error(`The icon of this person has changed and no longer contains ${shape}: adapt attire.ts`);
  return icon.replace(shape, replacement);
}
/** Adds shapes in front of those of the icon. */
const addShapes = (icon: string, shapes: string) => icon.replace(/<\/g>$/, `${shapes}</g>`);

/** Functions that change the clothes, by a pattern for the names of the icons. */
const attires: readonly (readonly [names: RegExp, adapt: (icon: string) => string])[] = [
  [
    /-guard/,
    (icon) =>
      addShapes(
        replaceShape(icon, /<path fill="#321b41" d="M22\.75 9\.258[^>]*>/),
        // Plume in the colour of the coat
        outlined('#f92f60', 'M14.8 4.6Q13.4 0.8 17.4 0.5Q24.4 0.4 26.6 7.4Q22.6 4.2 17.4 4.8Z') +
          outlined(STEEL, 'M9.7 13.4L9.5 9.6Q9.8 4 16 3.8Q22.2 4 22.5 9.6L22.3 13.4Z') +
          withoutOutline('#ffffff', 'M11 10.4Q11 6 15 5Q12.8 7 12.6 10.4Z', 0.55) +
          outlined(SHADE, 'M15.2 3.8L16.8 3.8L17 11.8L15 11.8Z') +
          outlined(GOLD, 'M9.2 11.5L22.8 11.5L22.6 13.6L17.2 13.6L16 15.9L14.8 13.6L9.4 13.6Z') +
          mirrored(outlined(STEEL, 'M9.3 13.6L11.7 13.6L12 18.4Q10.4 17.6 9.7 16Z')),
      ),
  ],
  [
    /-superhero/,
    (icon) =>
      addShapes(
        replaceShape(
          replaceShape(icon, /<path fill="#f8312f" d="M20\.673[^>]*>/, brows('#3a2430')),
          /M13\.332 23h5\.336[^"]*/,
        ),
        pauldrons +
          outlined(GOLD, 'M10.3 5.1Q16 5.5 21.7 5.1L21.6 7.1Q16 7.7 10.4 7.1Z') +
          outlined('#e2384a', 'M16 4.6L17.3 6.5L16 8.4L14.7 6.5Z'),
      ),
  ],
  [
    /-supervillain/,
    (icon) =>
      addShapes(
        replaceShape(
          replaceShape(icon, /<path fill="#533566" d="M15\.34 8[^>]*>/, eyes + brows('#2a1a30')),
          /<path fill="#c3ef3c" d="M14\.59[^>]*>/,
        )
          .replaceAll('#f92f60', SHADE)
          .replaceAll('#f7a7b8', '#ffffff')
          .replaceAll('#c3ef3c', GOLD),
        mirrored(outlined('#efe2c4', 'M10 7.2Q5.4 6.4 5.2 0.9Q8 4.2 12 4.6Z')) +
          outlined('#4d4468', 'M10 5.2Q16 3.8 22 5.2L21.8 7.2Q16 5.9 10.2 7.2Z') +
          outlined('#7af0ff', 'M16 4.2L17.1 5.8L16 7.4L14.9 5.8Z'),
      ),
  ],
  // The male main role is the prince with the lightest skin. The people below would look like him without these changes.
  [
    /^person-with-crown/,
    (icon) => {
      const [, hair = ''] = /<path fill="(#\w+)" d="M21\.161/.exec(icon) ?? [];
      return addShapes(
        replaceShape(icon, /<path fill="#990838" d="M16\.002 17[^>]*>/)
          .replaceAll('#ffb02e', '#7c879f')
          .replaceAll('#fcd53f', '#566078')
          .replaceAll('#f9c23c', '#566078'),
        outlined(
          hair,
          'M10.4 13.8Q11.4 17 13.2 16.9Q14.8 16 16 16.9Q17.2 16 18.8 16.9Q20.6 17 21.6 13.8L21.7 18.4Q21 23 16 25Q11 23 10.3 18.4Z',
        ) + withoutOutline('#990838', 'M14.1 18.3Q16 19.2 17.9 18.3Q17.3 19.9 16 19.9Q14.7 19.9 14.1 18.3Z'),
      );
    },
  ],
  [
    /^prince-medium-light$/,
    (icon) =>
      addShapes(
        // The crown and its jewels
        replaceShape(icon, /<path fill="#f9c23c" d="M12\.11 5.*(?=<\/g>)/)
          .replaceAll('#fff478', '#c8552e')
          .replaceAll('#fcd53f', '#a03c22'),
        outlined('#e9bd5a', 'M3.2 9.6Q4.6 6.9 16 6.9Q27.4 6.9 28.8 9.6Q27.2 11.6 16 11.2Q4.8 11.6 3.2 9.6Z') +
          outlined('#f4d27c', 'M9.6 8.6Q9.4 2.2 16 2Q22.6 2.2 22.4 8.6Q16 10.2 9.6 8.6Z') +
          outlined('#c8552e', 'M9.6 6.6Q16 8.2 22.4 6.6L22.4 8.6Q16 10.2 9.6 8.6Z'),
      ),
  ],
];

/** Returns the SVG elements of a person's icon with adapted clothes. `name` is the name of the icon. */
export const adaptClothes = (name: string, icon: string): string =>
  attires.find(([names]) => names.test(name))?.[1](icon) ?? icon;
