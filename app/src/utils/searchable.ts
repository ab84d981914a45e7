/**
 * A text as a search compares it: without the blanks around it, capitals or not, and without the invisible letter that
 * parts syllables in Indian scripts, which few people type.
 */
export const searchable = (text: string): string => text.trim().toLowerCase().replaceAll("\u200C", "");
