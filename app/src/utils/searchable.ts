/**
 * A text in the form that a search compares: trimmed, in lower case, and without the invisible character that separates
 * syllables in Indian scripts, which few people type.
 */
export const searchable = (text: string): string => text.trim().toLowerCase().replaceAll("\u200C", "");
