/*
 * Composes the built-in portraits from a few short lists: animals with their coats, grounds,
 * jackets and things to wear. Nothing is random. The position of a portrait decides each choice
 * through remainders, so the same number gives the same picture on each run. Changing the order or
 * length of a list therefore changes portraits that already have a number.
 */
import { type Animal, drawShoulders, type Fur, heads, type Wear, wears } from '../draw/animals';
import { picture, type Recipe } from '../recipe';

/** Coats that each animal comes in. */
const coats: Record<Animal, [main: string, light: string, mark: string][]> = {
  cat: [
    ['#f0a45a', '#fff1dc', '#d07a35'],
    ['#8d96a8', '#eef0f5', '#69728a'],
    ['#3c3f4d', '#f4ece0', '#e28f8f'],
    ['#fff4e2', '#ffffff', '#f0a45a'],
    ['#c98d62', '#fbe9d0', '#8f5a3a'],
  ],
  panda: [
    ['#fffaf0', '#ffffff', '#2d2c38'],
    ['#fdeedb', '#ffffff', '#6b4632'],
    ['#f4f6fb', '#ffffff', '#3d4a6b'],
    ['#fff3e6', '#ffffff', '#a1452f'],
    ['#fffaf0', '#ffffff', '#22222b'],
  ],
  tiger: [
    ['#f5a13c', '#fff5e2', '#3a2320'],
    ['#f7f2ea', '#ffffff', '#3b3f4d'],
    ['#e9823a', '#ffeccf', '#4a221b'],
    ['#f7bf58', '#fff7e4', '#6d3a1c'],
    ['#8fb3d9', '#f2f8ff', '#2c4368'],
  ],
  rabbit: [
    ['#fffaf4', '#ffffff', '#f6b0b0'],
    ['#cbb6a4', '#fff3e6', '#eaa9a0'],
    ['#a9b0c0', '#f3f5fa', '#e7a7b4'],
    ['#f3c9a5', '#fff4e8', '#e8917f'],
    ['#5d5664', '#e7dfe6', '#d98a9b'],
  ],
  fox: [
    ['#ee7d37', '#fff3e2', '#3b2622'],
    ['#e9eef5', '#ffffff', '#9db0c8'],
    ['#c9583a', '#ffe9d2', '#45201c'],
    ['#6f7890', '#eef1f7', '#3c4357'],
    ['#f2a24e', '#fff6e6', '#7a4023'],
  ],
  bear: [
    ['#9a6440', '#f0d3ac', '#e0a578'],
    ['#f5efe6', '#ffffff', '#e3c7b0'],
    ['#5c4237', '#d9b896', '#c08a68'],
    ['#d39a5c', '#fbe6c4', '#b8733c'],
    ['#7f8695', '#e6e9f0', '#b9a4a8'],
  ],
  dog: [
    ['#e2a25a', '#fff6e6', '#b87436'],
    ['#4a3a35', '#f3d9b4', '#2e2320'],
    ['#f3ead9', '#ffffff', '#d3b48a'],
    ['#b9683d', '#fbe8cf', '#8a4526'],
    ['#8b93a5', '#f1f3f8', '#626b80'],
  ],
  monkey: [
    ['#8a5638', '#fbd9b0', '#e9a983'],
    ['#d59a4a', '#ffe8c4', '#eba57a'],
    ['#56464a', '#f3cfb4', '#d9957f'],
    ['#b56f45', '#ffe1bf', '#ef9f83'],
    ['#a7a2a8', '#fbe1d0', '#e0a79a'],
  ],
  pig: [
    ['#f8bcb4', '#fbd5cd', '#e08d88'],
    ['#f6d3c0', '#ffe8dc', '#dd9a86'],
    ['#6e6470', '#b9a9b2', '#4d444f'],
    ['#f3a7b1', '#fccad0', '#d7707f'],
  ],
  dragon: [
    ['#4fb08f', '#e7f6dc', '#e0633f'],
    ['#d9543f', '#ffe6bd', '#f2a63a'],
    ['#5b86c9', '#e6f1ff', '#2f5296'],
    ['#f0b545', '#fff6d6', '#d0552e'],
    ['#8a6cb8', '#f0e6fb', '#5a3f8f'],
  ],
  frog: [
    ['#7cb94f', '#eaf5c9', '#4b7f2f'],
    ['#4f9f8b', '#d8f1e2', '#2b6a5a'],
    ['#c9b23f', '#f9f2c4', '#8d7a20'],
    ['#5f93c4', '#dcecf8', '#35648f'],
  ],
  owl: [
    ['#a57850', '#f5e3c8', '#74502f'],
    ['#e8e4dc', '#ffffff', '#a9a294'],
    ['#6a6580', '#e5e1ee', '#464159'],
    ['#c8703e', '#ffe7cc', '#8d4522'],
  ],
  rooster: [
    ['#fff6e4', '#f6d9a8', '#d6402c'],
    ['#f6c64a', '#fff0bc', '#e0552f'],
    ['#b45a34', '#f0b878', '#d6402c'],
    ['#4c4a5c', '#8e8ba0', '#d6402c'],
  ],
  ox: [
    ['#8f5b3d', '#f7e4c8', '#f2b8a0'],
    ['#3f3a42', '#ffffff', '#f0b3a6'],
    ['#d9a05b', '#fff0d2', '#f4c3a8'],
    ['#f3ece2', '#b9a08a', '#f0b9ab'],
  ],
  sheep: [
    ['#f6d9bd', '#fffaf0', '#a86a52'],
    ['#4d4450', '#f3ece0', '#2c2630'],
    ['#e6b793', '#f7e0ee', '#a5604f'],
    ['#8c6a58', '#ead9c2', '#55382c'],
  ],
  mouse: [
    ['#a4abb8', '#f3f4f8', '#f0b6b2'],
    ['#e9d2b4', '#fff7ea', '#eaa08f'],
    ['#7b6a66', '#e9dad0', '#d99a8e'],
    ['#f6f2ee', '#ffffff', '#f4b4b4'],
  ],
  koala: [
    ['#98a2b3', '#e8ecf3', '#363b49'],
    ['#b49a8a', '#f3e6da', '#4a342c'],
    ['#7f93a8', '#dfe9f2', '#2d3a4c'],
    ['#c4b0c9', '#f5ecf7', '#54425c'],
  ],
  lion: [
    ['#f5c063', '#fff2d4', '#b9602b'],
    ['#f2d7a0', '#fffaea', '#8a5a34'],
    ['#e7a04c', '#ffe9c6', '#6e3320'],
    ['#f7f1e6', '#ffffff', '#c9a36a'],
  ],
};

const grounds = ['#f6c667', '#7fc4ad', '#ef9276', '#8fb2dd', '#c9a2d2', '#f3b6a4', '#a9c978', '#e2b98a'];
const jackets = [
  ['#b23a2c', '#ffd27a'],
  ['#1f7361', '#ffe9b8'],
  ['#2f4a80', '#ffd27a'],
  ['#6d2340', '#f6c9a8'],
  ['#4a2a1f', '#e2a83f'],
  ['#c9822c', '#fff3dc'],
  ['#5a6a3a', '#f4e2a4'],
] as const;
/**
 * The order of the keys in `wears` counts, because portraits pick from this list by position.
 */
const wardrobe = Object.keys(wears) as Wear[];
/** A frog's eyes stand where others wear a hat. */
const hats: Wear[] = ['straw', 'beret', 'cap', 'scholar', 'glasses', 'sunglasses'];

const furOf = (animal: Animal, coat: number): Fur => {
  // The remainder starts the coats over when an animal has fewer than there are rounds. Pig and
  // frog have four but come up a fifth time, in round 4, where 4 % 4 = 0 gives them their first
  // coat again.
  const [main, light, mark] = coats[animal][coat % coats[animal].length]!;
  return { main, light, mark };
};

function drawAnimal(animal: Animal, coat: number, wear: Wear): string {
  // What is worn comes after the head, as later marks in an SVG cover earlier ones.
  return heads[animal](furOf(animal, coat)) + wears[wear]();
}

/** The built-in portraits: every animal once before one comes again in another coat. */
export const avatars = Array.from({ length: 83 }, (_, i): Recipe => {
  // String keys keep the order in which `coats` lists them, so moving or inserting an animal there
  // hands the numbered files to other animals.
  const guests = Object.keys(coats) as Animal[];
  const animal = guests[i % guests.length]!;
  // With 18 animals, the 83 portraits make four full rounds and a fifth that ends after 11
  // animals, at the frog.
  const round = Math.floor(i / guests.length);
  // From one round to the next the same animal moves on by 18 × 7 + 3 = 129 places in the
  // wardrobe, and the remainder keeps that within the list.
  const chosen = wardrobe[(i * 7 + round * 3) % wardrobe.length]!;
  const wear = animal === 'frog' && hats.includes(chosen) ? 'nothing' : chosen;
  // For i = 20 the animal is number 2, the tiger, in round 1. Its jacket is (60 + 1) % 7 = 5 and
  // its ground 61 % 8 = 5, both counted from 0. The steps of 3 share no factor with 7 or 8, so a
  // run of neighbours within a round goes through the whole list before a colour returns.
  const [cloth, trim] = jackets[(i * 3 + round) % jackets.length]!;
  // File names count from 1, so i = 20 becomes `head_21.png`.
  return picture(
    `head_${i + 1}.png`,
    96,
    96,
    () => `
    <rect width="96" height="96" fill="${grounds[(i * 3 + round) % grounds.length]}"/><circle cx="48" cy="40" r="40" fill="#fff" opacity=".2"/>
    <g transform="translate(48 52) scale(1.02)">${drawShoulders(cloth, trim)}${drawAnimal(animal, round, wear)}</g>`,
  );
});
