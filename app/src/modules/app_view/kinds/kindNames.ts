import { S } from "@/generated/S";
import { textFamily } from "@/utils/locale/textFamily";
import { kindRows } from "./catalogue";

const kindText = textFamily(S, "lbk");
const libraryText = textFamily(S, "lbc");

export const appKindName = (key: string): string => (kindRows.has(key) && kindText(key)) || key;

/** The name of a category of the library, or of a group in one. */
export const appLibraryName = (key: string): string => libraryText(key) ?? key;
