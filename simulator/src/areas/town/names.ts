/*
 * Supplies the invented names of the town and the country around it, by number or by position.
 */
import { chance } from "./noise";

export const TOWN_NAME = "Port Neelam";
export const RIVER_NAME = "Tarini";

const words =
  `Lotus Banyan Market Temple Jasmine Mill Weavers Station Palm Spice Lantern Mango Potters College
  Neem Cotton Peacock Garden Anchor Tamarind Indigo Salt Heron Monsoon Copper Saffron Teak Pearl Fort Cedar
  Well Bazaar Coral Kite Orchard Ferry Amber Marigold Sandal Pepper Granary Bell Silk Almond Rope Hill Dyers
  Crane Bamboo Ginger Compass Lime Sail Clove Myna Cashew Loom Hibiscus Tide`.split(/\s+/);

/** Neighbouring numbers give different names. */
export const word = (number: number) => words.at(number % words.length)!;

/**
 * These 18 beginnings and the 10 endings make 180 names, so distant settlements can share one.
 */
const starts =
  "Ama Bela Chira Deva Hari Ila Jala Kesa Lila Mira Nava Pala Rani Sona Tara Uma Vela Yera".split(" ");
const ends = "vadi puram kot gaon halli nagar palli ghat wara khed".split(" ");

/**
 * The swapped numbers and the next subject give the ending its own draw, which is why
 * `countryAround` spaces its subjects by 2.
 */
export const settlementName = (a: number, b: number, subject: number) =>
  starts[Math.floor(chance(a, b, subject) * starts.length)]! +
  ends[Math.floor(chance(b, a, subject + 1) * ends.length)]!;
