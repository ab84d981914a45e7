import { useLogin, useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { CompanyApi, companyKeys } from "./CompanyApi";

/** The company's people, and among them the signed-in user. */
export const useCompany = ({ forget = false } = {}) => {
  const { backend } = useServices();
  const selfId = useLogin(({ user }) => user?.id?.id);
  const company = useLoad({
    // What is forgotten must not take with it what other pages hold.
    key: forget ? [...companyKeys.people, "fresh"] : companyKeys.people,
    load: () => CompanyApi.people(backend),
    forget,
  });
  return { company, me: company.data?.users.find(({ userId }) => userId === selfId) };
};
