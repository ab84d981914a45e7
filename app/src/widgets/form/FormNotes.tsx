import { KsFormProblem } from "@/config/themes";
import { Resumed } from "./Resumed";
import type { Filled } from "./useForm";

/** For a form with a button of its own: what an earlier visit has left unsaved, and what has kept it from saving. */
export const FormNotes = ({ form }: { form: Filled }) => (
  <>
    <Resumed form={form} />
    <KsFormProblem text={form.problem} />
  </>
);
