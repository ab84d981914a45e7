// Text to parse is much quicker to load than a module with thousands of exports.
import text from "@/generated/messages/en.json?raw";
import type { Catalog } from "./texts";

/** For code that looks texts up by names that it is told. */
export const wholeEnglish = JSON.parse(text) as Catalog;
