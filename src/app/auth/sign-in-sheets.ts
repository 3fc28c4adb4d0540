// The sheets of the sign-in come together: a connection lost on the way must not keep the next one from opening.
export { AddChildrenModalComponent } from './add-children.modal';
export { AgreementPage } from './agreement.page';
export { LoginConfirmPage } from './login-confirm/login-confirm.page';
export { LoginPage } from './login/login.page';
export { RegistrationPage } from './registration/registration.page';
