/*
 * Loads the company's people and finds the signed-in user among them by id. `me` is undefined
 * until the list is there.
 */
import { useLogin } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { CompanyApi, companyKeys } from "./CompanyApi";

export const useCompany = () => {
  const selfId = useLogin(({ user }) => user?.id?.id);
  const company = useLoad({ key: companyKeys.people, load: ({ backend }) => CompanyApi.people(backend) });
  return { company, me: company.data?.users.find(({ userId }) => userId === selfId) };
};
