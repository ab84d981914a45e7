/** Two in a row on a phone, more on a tablet. */
export const tileSize = { maxTile: 220, ratio: 1.6 };
