import { PageFault } from "./PageFault";

/** In place of a page that could not be loaded. */
export const MissingPage = () => <PageFault isMissing />;
