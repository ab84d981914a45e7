import { S } from "@/generated/S";
import { webAppLink } from "@/modules/connect_shared/webApp";
import { navigateTo } from "@/utils/appRouter";

/** Sensors and sirens are set up in the web application. */
export const openSetUp = () => navigateTo(webAppLink("/security", S.secTitle));
