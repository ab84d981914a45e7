/*
 * Importers share one `Recogniser`, so a new `listen` cancels the previous one.
 */
import { isPhone } from "../phone";
import { browserEngine } from "./browserEngine";
import { phoneEngine } from "./phoneEngine";
import { Recogniser } from "./Recogniser";

export const systemRecogniser = new Recogniser(isPhone ? phoneEngine : browserEngine);
