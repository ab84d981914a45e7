/*
 * Holds the fixed facts about the assistants that the app can present, keyed by the ids that
 * `VoiceLinksApi` accepts. The cards take their looks and linking steps from here, and the
 * integrations page takes names for its questions and messages.
 */
import AssistantIcon from "~icons/material-symbols/assistant-outline-rounded";
import HubIcon from "~icons/material-symbols/hub-outline";
import VoiceOverIcon from "~icons/material-symbols/record-voice-over-outline-rounded";
import type { Icon } from "@/config/themes";
import { S } from "@/generated/S";
import type { AssistantId } from "./VoiceLinksApi";

interface KnownAssistant {
  readonly name: string;
  /** The app in which people link it. */
  readonly app: string;
  /**
   * Any CSS colour will do, including a `light-dark()` pair that follows the theme.
   */
  readonly color: string;
  readonly icon: Icon;
  readonly site: string;
  /** The steps, and finally something to try. */
  readonly linkSteps: (app: string) => readonly string[];
}

/**
 * The `Record` type demands an entry for each `AssistantId`, so adding an id to the API's list
 * fails to compile until it is described here.
 */
export const knownAssistants: Readonly<Record<AssistantId, KnownAssistant>> = {
  google: {
    name: "Google Assistant",
    app: "Google Home",
    color: "#4285f4",
    icon: AssistantIcon,
    site: "https://home.google.com",
    linkSteps: (app) => [S.ivGoogle1(app), S.ivGoogle2, S.ivGoogle3, S.ivGoogle4, S.ivTryGoogle],
  },
  alexa: {
    name: "Amazon Alexa",
    app: "Amazon Alexa",
    color: "#00a8e1",
    icon: VoiceOverIcon,
    site: "https://alexa.amazon.com",
    linkSteps: (app) => [S.ivAlexa1(app), S.ivAlexa2, S.ivAlexa3, S.ivAlexa4, S.ivTryAlexa],
  },
  smartthings: {
    name: "Samsung SmartThings",
    app: "SmartThings",
    color: "light-dark(#1428a0, #8494f0)",
    icon: HubIcon,
    site: "https://www.smartthings.com",
    linkSteps: (app) => [S.ivSt1(app), S.ivSt2, S.ivSt3, S.ivSt4, S.ivTrySt],
  },
};
