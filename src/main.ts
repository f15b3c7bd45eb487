import './older-web-views';
import { bootstrapApplication } from '@angular/platform-browser';
import { AppComponent } from './app/app.component';
import { APP_CONFIG } from './app/app.config';
import { beginEarly } from './app/begin-early';

beginEarly();
bootstrapApplication(AppComponent, APP_CONFIG).catch((error: unknown) => console.error(error));
